/*
 * Starts the marketplace and the app's development server together and prints the sign-in help
 * once both answer. The ports are checked before anything is spawned, so a clash ends with a clear
 * message and leaves no child behind. From then on the two processes share one fate: when either
 * exits, this one exits too, and `beside` ends the other.
 */
import { createServer } from 'node:net';
import { answers, beside } from './run.ts';

// PORT moves the app; the marketplace stays where the app looks for it (angular.json).
const port = process.env['PORT'] ?? '4200';
const marketplace = 'http://127.0.0.1:4300';
const app = `http://127.0.0.1:${port}`;

if (!(await isFree(4300))) {
  stop('Port 4300 is taken, and the marketplace needs it. End the other `npm start`, or whatever holds it, first.');
}
if (!(await isFree(Number(port)))) {
  stop(`Port ${port} is taken by another program. Take another port for the app: PORT=${Number(port) + 1} npm start`);
}

/**
 * PORT is set again because the child inherits this environment, where it may name the app's port.
 * Arguments given to this script go on to the marketplace.
 */
const market = beside(
  'node',
  ['--watch', '--watch-preserve-output', 'marketplace/server.ts', ...process.argv.slice(2)],
  { PORT: '4300', APP_ORIGINS: app },
);
const web = beside('ng', ['serve', '--port', port], { NG_CLI_ANALYTICS: 'false' });

// A child ended by a signal has no exit code; that counts as 1.
for (const child of [market, web]) child.on('exit', (code) => process.exit(code ?? 1));

// The app is asked only after the marketplace has answered. If a wait runs out, the text is left
// out and both processes keep running.
if ((await answers(`${marketplace}/__dev/`, 60)) && (await answers(app, 180))) {
  console.log(`
  Rostly runs at        ${app}
  its marketplace at    ${marketplace}   (reset, clock, e-mails and more: ${marketplace}/__dev/)

  Sign in with the password Rostly-2027 as
    worker@rostly.example     a cook with shifts to take, to confirm and to be paid for
    nurse@rostly.example      a nurse in Ottawa
    regular@rostly.example    has pages of invoices and wallet entries
    newcomer@rostly.example   in the middle of signing up
    pending@rostly.example    waits for approval
    business@rostly.example   a restaurant with requests, teams and a card on file
    homecare@rostly.example   sends carers to patients
    declined@rostly.example   a business whose card is declined
    nocard@rostly.example     must leave a card before it posts
    signup@rostly.example     hasn't finished signing up

  Two people can't share one browser's storage: open a private window for the second.
`);
}

/**
 * Tries the port by listening on it. The probe is closed before the promise resolves, so the port
 * is free again for the child; an error of any kind counts as taken.
 */
function isFree(wanted: number): Promise<boolean> {
  return new Promise((resolve) => {
    const probe = createServer()
      .once('error', () => resolve(false))
      .listen(wanted, '127.0.0.1', () => probe.close(() => resolve(true)));
  });
}

function stop(reason: string): never {
  console.error(reason);
  process.exit(1);
}
