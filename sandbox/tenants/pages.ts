/*
 * Serves small HTML pages: fixed texts such as help and terms, and the form for choosing a new
 * password. The form carries a token from its address back to the server, where it is exchanged
 * for a rider whose password is then replaced. Every outcome, refusals included, is answered with
 * a page under the tenant's name, and the status code tells them apart.
 */
import { tellOfChange } from '../riders/customers.ts';
import { hashPassword, isGoodPassword } from '../riders/riders.ts';
import { escapeHtml, sendPage as send } from '../server/page.ts';
import { createResets } from '../signin/resets.ts';
import type { Family } from '../world.ts';

interface Page {
  title: string;
  /** Headings with their paragraphs. */
  sections: [heading: string, text: string][];
}

/**
 * Plain text that is escaped on output, so markup written here would show up literally. The key is
 * the last part of the address: `help` answers at /pages/help.
 */
const texts: Record<string, Page> = {
  help: {
    title: 'Help',
    sections: [
      [
        'How do I start a ride?',
        'Tap a vehicle on the map and choose “Rent”, or scan the code on its handlebar.',
      ],
      [
        'How long can I reserve?',
        'The first minutes are free. You see the time left on the map and can add more.',
      ],
      [
        'Where may I park?',
        'Anywhere inside the marked area, outside the red zones. Leave at least 1.5 meters of sidewalk free.',
      ],
      [
        'What if something is broken?',
        'Report the damage in the app and take another vehicle. You pay nothing for a ride under two minutes.',
      ],
    ],
  },
  terms: {
    title: 'Terms & Conditions',
    sections: [
      ['Who may ride', 'You are at least 18 years old, fit to ride and alone on the vehicle.'],
      [
        'What a ride costs',
        'The app shows the price before you start. It is charged when the ride ends.',
      ],
      [
        'How you treat the vehicle',
        'Ride with care, follow the traffic rules, and park where nobody stumbles over it.',
      ],
      [
        'When something goes wrong',
        'Tell us at once. You answer for damage that you cause on purpose or by gross carelessness.',
      ],
    ],
  },
  privacy: {
    title: 'Privacy Policy',
    sections: [
      ['What we store', 'Your name and how to reach you, your rides and your payments.'],
      [
        'Where you are',
        'The app uses your position to show vehicles nearby. We keep the route of a ride, not your way to it.',
      ],
      ['Your rights', 'See, correct or delete your data in the app whenever you like.'],
    ],
  },
  contact: {
    title: 'Contact',
    sections: [
      ['Write to us', 'help@velmora.example: we answer within a day.'],
      ['Call us', '+43 1 555 0100, day and night, for anything that cannot wait.'],
    ],
  },
  safety: {
    title: 'Riding safely',
    sections: [
      ['Before you start', 'Try both brakes, look at the tires, put on a helmet.'],
      [
        'On the road',
        'Use the cycle path. Signal with your hand, slow down at crossings, keep both feet on the board.',
      ],
      [
        'After dark or in rain',
        'The lights come on by themselves. Brake earlier and stay off tram rails.',
      ],
    ],
  },
  update: {
    title: 'Update the app',
    sections: [['A new version is out', 'On a phone, this page would be the app store.']],
  },
};

/** The tenant's web pages that the app opens, and the one behind the password mail. */
export const pages: Family = (app, world) => {
  const { name } = world.tenant;
  const resets = world.use(createResets);

  app.get<{ Params: { page: string } }>('/pages/:page', async ({ params }, reply) => {
    // Looks at own keys only. Otherwise /pages/constructor would find the function that every
    // object inherits, and reading its sections would fail instead of giving a 404.
    const page = Object.hasOwn(texts, params.page) ? texts[params.page] : undefined;
    if (!page) {
      return send(reply.code(404), name, 'Page not found', '<p>There is nothing here.</p>');
    }
    const sections = page.sections.map(
      ([heading, text]) => `<h2>${escapeHtml(heading)}</h2>\n<p>${escapeHtml(text)}</p>`,
    );
    return send(reply, name, page.title, sections.join('\n'));
  });

  // Fastify prefers this fixed path to `:page`, whatever the order of registration. The form has
  // no action, so it posts to its own address, with the token in a hidden field. The token comes
  // from the query and is therefore escaped. In the pattern, the doubled backslash of the template
  // string leaves a single one in the HTML.
  app.get<{ Querystring: { token?: string } }>('/pages/new-password', async ({ query }, reply) =>
    send(
      reply,
      name,
      'Choose a new password',
      `<form method="post">
<input type="hidden" name="token" value="${escapeHtml(String(query.token ?? ''))}">
<label for="password">New password</label>
<input id="password" name="password" type="password" autocomplete="new-password" required
  pattern="(?=.*\\d)(?=.*[a-z])(?=.*[A-Z]).{8,}"
  title="8 characters, among them a capital, a small letter and a digit">
<button>Save password</button>
</form>`,
    ),
  );

  app.post<{ Body: { token?: string; password?: string } | undefined }>(
    '/pages/new-password',
    async ({ body }, reply) => {
      // The form's pattern works only in a browser, so the rule is checked again here. This comes
      // before the token is used: after a weak password resets.end isn't called, and the rider can
      // go back and try again. A request without a body ends here too.
      if (!isGoodPassword(body?.password)) {
        const hint = 'It needs 8 characters, among them a capital, a small letter and a digit.';
        return send(reply.code(400), name, 'This password is too weak', `<p>${hint}</p>`);
      }
      const rider = resets.end(body.token ?? '');
      // Without a rider for the token the answer is 410, and no password changes.
      if (!rider) {
        const hint = 'Please ask for a new mail in the app.';
        return send(reply.code(410), name, 'This link is no longer valid', `<p>${hint}</p>`);
      }
      // The riders get only the hash, not the password as typed. The notice follows once the new
      // password is set.
      world.riders.setPassword(rider, hashPassword(body.password));
      tellOfChange(world, rider, rider.customer.email);
      return send(reply, name, 'Your password is changed', '<p>You can log in with it now.</p>');
    },
  );
};
