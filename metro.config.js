const { request } = require('node:http');
const { getSentryExpoConfig } = require('@sentry/react-native/metro');

// Expo's own configuration, without the error reporter's parts for web pages.
const config = getSentryExpoConfig(__dirname, {
  includeWebReplay: false,
  includeWebFeedback: false,
  // The browser reports nothing, and the development server's middleware is the sandbox's, below.
  injectReleaseForWeb: false,
  enableSourceContextInDevelopment: false,
});

/** "npm run dev": what the sandbox answers, the development server passes on, so that the app needs one address. */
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
 * The bundler takes whatever a library's index names. These parts are never used and bring large
 * libraries of their own along (lodash, moment, date-fns), so they are empty in the app.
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

// Each module runs when something first needs it: the app starts without its screens.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });

module.exports = config;
