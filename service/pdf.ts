import path from 'node:path';

export interface PdfLine {
  text: string;
  isTitle?: boolean;
}

/** A4 at 150 dots per inch. PDF uses 72 points per inch. */
const PAGE = {width: 1240, height: 1754, margin: 110} as const;
const [POINTS_WIDE, POINTS_HIGH] = [595, 842];
const FONTS = path.resolve(__dirname, '../packages/kit/dsgn-sstm/assets/fonts');

const escapeText = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');

const drawLines = async (lines: readonly PdfLine[]): Promise<Buffer> => {
  const {default: sharp} = await import('sharp');
  const {width, height, margin} = PAGE;
  let top = margin as number;
  const layers = [];
  for (const {text, isTitle = false} of lines) {
    const weight = isTitle ? 'SemiBold' : 'Regular';
    const {data, info} = await sharp({
      text: {
        text: `<span foreground="#000000">${escapeText(text)}</span>`,
        font: `OVSansTorven-${weight}, ${isTitle ? 40 : 26}`,
        fontfile: path.join(FONTS, `OVSansTorven-${weight}.ttf`),
        width: width - 2 * margin,
        rgba: true,
        dpi: 72,
        spacing: 8,
      },
    })
      .png()
      .toBuffer({resolveWithObject: true});
    // Lines that don't fit on the page are left out.
    if (top + info.height > height - margin) break;
    layers.push({input: data, left: margin, top});
    top += info.height + (isTitle ? 44 : 24);
  }
  return sharp({create: {width, height, channels: 3, background: '#FFFFFF'}})
    .composite(layers)
    .jpeg({quality: 88})
    .toBuffer();
};

/** Makes a PDF page with these lines, for documents such as invoices, company details and reports. */
export const makePdf = async (lines: readonly PdfLine[]): Promise<Buffer> => {
  const page = await drawLines(lines);
  const drawing = `q ${POINTS_WIDE} 0 0 ${POINTS_HIGH} 0 0 cm /Page Do Q`;
  const image = `/Type /XObject /Subtype /Image /Width ${PAGE.width} /Height ${PAGE.height} /ColorSpace /DeviceRGB /BitsPerComponent 8 /Filter /DCTDecode`;
  const objects: readonly (readonly [head: string, stream?: Buffer])[] = [
    ['/Type /Catalog /Pages 2 0 R'],
    ['/Type /Pages /Kids [3 0 R] /Count 1'],
    [
      `/Type /Page /Parent 2 0 R /MediaBox [0 0 ${POINTS_WIDE} ${POINTS_HIGH}] /Contents 4 0 R /Resources << /XObject << /Page 5 0 R >> >>`,
    ],
    ['', Buffer.from(drawing)],
    [image, page],
  ];
  const chunks: Buffer[] = [Buffer.from('%PDF-1.4\n')];
  const offsets: number[] = [];
  const sizeOf = () => chunks.reduce((sum, {length}) => sum + length, 0);
  for (const [index, [head, stream]] of objects.entries()) {
    offsets.push(sizeOf());
    const length = stream ? ` /Length ${stream.length}` : '';
    chunks.push(Buffer.from(`${index + 1} 0 obj\n<< ${head}${length} >>\n`));
    if (stream) chunks.push(Buffer.from('stream\n'), stream, Buffer.from('\nendstream\n'));
    chunks.push(Buffer.from('endobj\n'));
  }
  const start = sizeOf();
  const table = offsets.map(offset => `${String(offset).padStart(10, '0')} 00000 n \n`).join('');
  const count = objects.length + 1;
  chunks.push(
    Buffer.from(
      `xref\n0 ${count}\n0000000000 65535 f \n${table}trailer\n<< /Size ${count} /Root 1 0 R >>\nstartxref\n${start}\n%%EOF\n`,
    ),
  );
  return Buffer.concat(chunks);
};
