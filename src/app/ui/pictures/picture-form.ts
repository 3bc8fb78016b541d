/** A picture as the server takes uploads of one. */
export function pictureForm(picture: File): FormData {
  const form = new FormData();
  form.append('images', picture);
  return form;
}
