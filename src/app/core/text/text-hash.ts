/** Tells whether two texts are the same where one of them may not be kept. Of an empty text it is empty. */
export function textHash(text: string): string {
  const sum = (factor: number): number => {
    let total = 0;
    for (let index = 0; index < text.length; index++) total = (Math.imul(total, factor) + text.charCodeAt(index)) | 0;
    return total;
  };
  return text && [text.length, sum(31), sum(65_599)].join(':');
}
