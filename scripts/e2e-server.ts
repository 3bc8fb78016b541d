import { ROADS_BUILD, serveBuild, serveFiles } from './serve-build.ts';

// A port of its own: the roads run while `npm start` does.
const PORT = 4210;

// `npm test` has made the build beside its other checks.
if (process.env['IS_BUILT']) await serveFiles(() => `${ROADS_BUILD}/browser`, PORT);
else await serveBuild(ROADS_BUILD, PORT);
