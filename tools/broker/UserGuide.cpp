/*
 * Gives the same fixed page to whatever request it is handed; a script in the page fills the
 * contents list from the headings and their ids and adds their number to the title, so a new
 * heading needs only an id.
 */
#include "broker/UserGuide.h"

#include "broker/WebPage.h"

namespace broker {

void UserGuide::answer(const base::HttpRequest&, Reply reply) {
    reply(webPage("User guide", R"html(
<ul id="contents"></ul>
<h3 id="rates">Rates</h3><p>Tap a symbol to see its details, or one of its prices to sell or buy.</p>
<h3 id="orders">Orders</h3><p>An entry order waits for its rate. Until then you can change or remove it.</p>
<h3 id="positions">Positions</h3><p>Tap a position to close it, or to protect it with a stop and a limit.</p>
<h3 id="accounts">Accounts</h3><p>The menu at the top left switches between your accounts.</p>
<script>
  const topics = document.querySelectorAll('h3');
  for (const topic of topics) contents.innerHTML += `<li><a href="#${topic.id}">${topic.textContent}</a></li>`;
  document.title += ` (${topics.length} topics)`;
</script>)html"));
}

}  // namespace broker
