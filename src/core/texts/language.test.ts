import { launch } from '@/platform/launch';
import { layoutDirection } from '@/platform/layoutDirection';
import { checkLanguageRestart } from './language';

test('a language that is written the other way turns the layout and restarts, once', async () => {
  const restart = jest.spyOn(launch, 'restart').mockImplementation();
  const force = jest.spyOn(layoutDirection, 'force');
  const languages = jest.spyOn(navigator, 'languages', 'get');
  // The layout never turns here, as on a phone that refuses to. The app must not restart again and again because of
  // that.
  for (const tag of ['en-GB', 'de-AT', 'ar-EG', 'ar-EG']) {
    languages.mockReturnValue([tag]);
    await checkLanguageRestart();
  }
  expect(force.mock.calls).toEqual([[true]]);
  expect(restart).toHaveBeenCalledTimes(1);
});
