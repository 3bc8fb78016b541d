/** The file chosen in a file field. The field is emptied, so that the same file can be chosen again. */
export function takeFile(chooser: HTMLInputElement): File | undefined {
  const file = chooser.files?.item(0) ?? undefined;
  chooser.value = '';
  return file;
}
