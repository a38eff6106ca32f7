const { request } = require('node:http');
const { getSentryExpoConfig } = require('@sentry/react-native/metro');

// Expo's own configuration, without the error reporter's parts for web pages.
const config = getSentryExpoConfig(__dirname, {
  includeWebReplay: false,
  includeWebFeedback: false,
  // The browser build sends no error reports.
  injectReleaseForWeb: false,
  // This would use the development server's middleware, which is set below.
  enableSourceContextInDevelopment: false,
});

/** For "npm run dev": the development server forwards these paths to the sandbox, so that the app needs only one address. */
const sandbox = process.env.SANDBOX_URL;
const sandboxPaths = /^\/(api|array|auth|batch|core|maps?|public|sandbox|onfido-finished)\b/;

if (sandbox) {
  config.server.enhanceMiddleware = (metro) => (incoming, outgoing, next) => {
    if (!sandboxPaths.test(incoming.url)) return metro(incoming, outgoing, next);
    const { method, headers } = incoming;
    const passedOn = request(new URL(incoming.url, sandbox), { method, headers }, (answer) => {
      outgoing.writeHead(answer.statusCode, answer.headers);
      answer.pipe(outgoing);
    });
    passedOn.on('error', () => outgoing.writeHead(502).end());
    incoming.pipe(passedOn);
  };
}

/**
 * The bundler includes everything that a library's index exports. The app never uses these parts, and they bring large
 * libraries along (lodash, moment, date-fns), so empty modules take their place.
 */
const unusedParts = [
  {
    index: /react-native-calendars.src.index\.\w+$/,
    parts: /^\.\/(agenda|calendar-list\/new|expandableCalendar|timeline)/,
  },
  { index: /react-native-wheel-picker.(src|dest.\w+).index\.\w+$/, parts: /^\.\/date\b/ },
];
const resolveRequest = config.resolver.resolveRequest;
config.resolver.resolveRequest = (context, name, platform) =>
  unusedParts.some(({ index, parts }) => parts.test(name) && index.test(context.originModulePath))
    ? { type: 'empty' }
    : (resolveRequest ?? context.resolveRequest)(context, name, platform);

// A module runs when it is first used, so the app starts without running the code of every screen.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });

module.exports = config;
