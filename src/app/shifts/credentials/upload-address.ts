/** The upload page of a credential type. A "/" in its name would end the path's piece: it travels as ".". */
export function credentialUploadRoute(type: string): string[] {
  return ['/talent-dashboard/upload-file', type.replace('/', '.')];
}

export function credentialTypeOf(parameter: string): string {
  return parameter.replace('.', '/');
}
