/*
 * Lays text out in pages of 52 lines and writes the PDF objects, the cross-reference table and the
 * trailer. textPdf() collects the objects, whose place in the vector gives their number, and
 * pdfFile() numbers them and notes their offsets. Inserting an object among the first three would
 * break the fixed references to 1, 2 and 3.
 */
#include "broker/TextPdf.h"

#include <algorithm>
#include <span>
#include <vector>

#include "base/NumberText.h"
#include "base/StringUtils.h"

namespace broker {
namespace {

std::string pdfTextStream(std::span<const std::string_view> lines) {
    std::string content = "BT /F 10 Tf 14 TL 56 800 Td\n";
    for (const auto line : lines) {
        content += '(';
        // Parentheses delimit a PDF string, so they and the backslash get a backslash in front:
        // "(a)" becomes "\(a\)".
        for (const char c : line) content.append(c == '(' || c == ')' || c == '\\' ? "\\" : "").push_back(c);
        content += ") '\n";
    }
    content += "ET";
    return "<< /Length " + base::toText(content.size()) + " >>\nstream\n" + content + "\nendstream";
}

// Objects are numbered from 1; the first is the catalog.
std::string pdfFile(const std::vector<std::string>& objects) {
    // One more than the objects, for the free entry 0 that opens the table.
    const auto size = base::toText(objects.size() + 1);
    std::string file = "%PDF-1.4\n", index = "xref\n0 " + size + "\n0000000000 65535 f \n";
    for (std::size_t i = 0; i < objects.size(); ++i) {
        // Must be read before the object is appended, since the table needs the offset of its
        // first byte.
        const auto offset = base::toText(file.size());
        index += std::string(10 - offset.size(), '0') + offset + " 00000 n \n";
        file += base::toText(i + 1) + " 0 obj\n" + objects[i] + "\nendobj\n";
    }
    return file + index + "trailer\n<< /Size " + size + " /Root 1 0 R >>\nstartxref\n" + base::toText(file.size()) +
           "\n%%EOF\n";
}

}  // namespace

std::string textPdf(std::string_view text) {
    constexpr std::size_t linesPerPage = 52;
    const auto lines = base::StringUtils::split(text, '\n');
    // Object 2, the page tree, stays empty until the pages have their numbers.
    std::vector<std::string> objects{"<< /Type /Catalog /Pages 2 0 R >>", "",
                                     "<< /Type /Font /Subtype /Type1 /BaseFont /Courier >>"};
    std::string pages;
    int pageCount = 0;
    for (std::size_t first = 0; first < lines.size(); first += linesPerPage, ++pageCount) {
        objects.push_back(
            pdfTextStream(std::span(lines).subspan(first, std::min(linesPerPage, lines.size() - first))));
        // The size is read before the push, so it is the number of the text stream just added: the
        // first page is object 5 and shows object 4.
        objects.push_back("<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents " +
                          base::toText(objects.size()) + " 0 R /Resources << /Font << /F 3 0 R >> >> >>");
        pages += base::toText(objects.size()) + " 0 R ";
    }
    objects[1] = "<< /Type /Pages /Kids [" + pages + "] /Count " + base::toText(pageCount) + " >>";
    return pdfFile(objects);
}

}  // namespace broker
