/** Of its own: the roads run while `npm start` does. Another checkout on the same machine sets E2E_PORT. */
export const ROADS_PORT = Number(process.env['E2E_PORT'] ?? 4210);
