import { serveBuild } from './serve-build.ts';

// A port of its own: the roads run while `npm start` does.
await serveBuild('.angular/e2e', 4210);
