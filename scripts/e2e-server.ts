import { ROADS_PORT } from './roads-port.ts';
import { ROADS_BUILD, serveBuild, serveFiles } from './serve-build.ts';

// `npm test` has made the build beside its other checks.
if (process.env['IS_BUILT']) await serveFiles(() => `${ROADS_BUILD}/browser`, ROADS_PORT);
else await serveBuild(ROADS_BUILD, ROADS_PORT);
