/*
 * Starts the sandbox from environment variables, gives the first sample rider past rides in each
 * world that knows her, and prints how to sign in. The rides are added once the server is up,
 * because the worlds come with it. A failure on the way ends the process with code 1.
 */
import { startSandbox } from './start.ts';
import { addPastRides } from './stations/history.ts';

const { PORT = '8080', HOST, APP_FOLDER, REQUEST_SIGNING_KEY } = process.env;

if (!REQUEST_SIGNING_KEY) {
  console.error('REQUEST_SIGNING_KEY is not set. "npm start" makes one and starts the sandbox.');
  process.exit(1);
}

try {
  const sandbox = await startSandbox({
    port: Number(PORT),
    host: HOST,
    appFolder: APP_FOLDER,
    signingKey: REQUEST_SIGNING_KEY,
  });
  const [rider] = sandbox.world.sampleRiders;
  // People try the app with the first rider, so she gets the rides that her profile counts.
  for (const world of Object.values(sandbox.worlds)) {
    // Looked up by id in each world, as every world has its own riders; one without her is
    // skipped.
    const regular = world.riders.find(rider?.id ?? 0);
    if (regular) addPastRides(world, regular);
  }
  const riders = sandbox.world.sampleRiders.map(
    ({ email, about }) => `  ${email.padEnd(24)} ${about}`,
  );
  const tenants = Object.values(sandbox.worlds).map(
    ({ tenant }) => `  ${tenant.code}  ${tenant.slug.padEnd(10)} ${tenant.about}`,
  );
  console.log(`
${APP_FOLDER ? 'The app is at' : 'The sandbox answers at'} ${sandbox.url}

To sign in, press the person on the map, then "Or connect using a social account", then "Sign in with Email".
All sample riders have the password ${rider?.password}
${riders.join('\n')}

Mails, text messages, test cards and codes: ${sandbox.url}/sandbox

To switch the tenant, press "T" on the sign-in screen and type its code:
${tenants.join('\n')}
`);
  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    // Listens once only, so a second Ctrl+C during a slow close ends the process at once.
    process.once(signal, async () => {
      await sandbox.close();
      process.exit(0);
    });
  }
} catch (error) {
  // With port 8080 taken, the advice is PORT=8081; other errors are printed whole.
  const taken = (error as { code?: string }).code === 'EADDRINUSE';
  console.error(taken ? `Port ${PORT} is in use: try PORT=${Number(PORT) + 1}.` : error);
  process.exit(1);
}
