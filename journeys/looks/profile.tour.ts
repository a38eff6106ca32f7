import { pressAll } from '../page.ts';
import { signIn } from '../signIn.ts';
import { tour } from './tour.ts';

tour('the drawer', async ({ page, sandbox, look }) => {
  await signIn(page, sandbox.world);
  await pressAll(page, 'Menu');
  await look('profile/drawer', {
    // The drawer pushes the map aside; the titles of its figures have a fixed grey.
    except: [/^past the side/, /^faint: .* 2\.3$/],
  });
});
