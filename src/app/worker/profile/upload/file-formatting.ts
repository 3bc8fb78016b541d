/** An Illustrator file is a PDF within: it gets that name and type, and keeps its bytes. */
export function checkValidityAndConvertFileType(file: File): File | null {
  const pieces = file.name.split('.');
  if (pieces.pop()?.toLowerCase() !== 'ai') return file;
  return file.size ? new File([file], `${pieces.join('.')}.pdf`, { type: 'application/pdf' }) : null;
}
