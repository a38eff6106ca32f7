/** Escapes a text for the PDF, in the encoding of its fonts. */
const escaped = (text: string) =>
  text
    .replace(/[\\()]/g, '\\$&')
    .replace(/[^ -~\u00a0-\u00ff€]/g, '?')
    .replaceAll('€', '\\200');

/** One A4 page: a heading, and below it rows of a label and a value. */
export function tablePdf(heading: string, rows: [label: string, value: string][]): Buffer {
  const write = (font: string, size: number, x: number, y: number, text: string) =>
    `BT /${font} ${size} Tf ${x} ${y} Td (${escaped(text)}) Tj ET`;
  const content = [
    write('Bold', 20, 60, 770, heading),
    ...rows.flatMap(([label, value], row) => [
      write('Plain', 11, 60, 725 - row * 22, label),
      write('Bold', 11, 200, 725 - row * 22, value),
    ]),
  ].join('\n');
  const font = (name: string) =>
    `<< /Type /Font /Subtype /Type1 /BaseFont /${name} /Encoding /WinAnsiEncoding >>`;
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /Plain 5 0 R /Bold 6 0 R >> >> >>',
    `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    font('Helvetica'),
    font('Helvetica-Bold'),
  ];

  let file = '%PDF-1.4\n';
  let places = '0000000000 65535 f \n';
  objects.forEach((object, index) => {
    places += `${String(file.length).padStart(10, '0')} 00000 n \n`;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
  });
  const size = objects.length + 1;
  const end = `xref\n0 ${size}\n${places}trailer\n<< /Size ${size} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF\n`;
  return Buffer.from(file + end, 'latin1');
}
