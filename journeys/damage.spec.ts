/*
 * Reports damage to two parts of a parked ride's vehicle and follows the reports into the sandbox.
 * Failing and held answers are arranged just before the press they're meant for, to see that text
 * and photos survive. At the end one report is approved in the sandbox and the screen is opened
 * anew.
 */
import { createDamages } from '../sandbox/rentals/damages.ts';
import { expect, test } from './fixtures.ts';
import { button } from './page.ts';
import { signIn } from './signIn.ts';
import { CATEGORY, choosePicture, freeVehicles, parkedRide } from './street.ts';

test('a rider reports damage to two parts with photos; once approved, a part is ticked', async ({
  page,
  sandbox: { world },
}) => {
  const vehicleId = freeVehicles(world, CATEGORY.cityCar).find((id) => id % 5 !== 0) ?? 0;
  const rentalId = parkedRide(world, vehicleId);
  const field = page.getByRole('textbox', { name: 'Type description' });
  const photos = page.getByRole('img', { name: /^Photo \d$/ });
  const addPhoto = async () => {
    await button(page, 'Add a photo').click();
    await choosePicture(page);
  };
  const save = async () => {
    await button(page, 'Save').click();
    await expect(page.getByRole('alertdialog')).toContainText('Thank you for reporting');
    await button(page, 'OK').click();
  };
  await signIn(page, world);
  await button(page, 'Damage report').click();

  await button(page, 'Doors').click();
  await field.fill('A long scratch');
  // Text alone isn't enough: a report needs a photo before it can be saved.
  await expect(button(page, 'Save')).toBeDisabled();
  await addPhoto();
  await expect(photos).toHaveCount(1);
  world.answers.arrange({ path: '/files/', status: 500, body: '' });
  await addPhoto();
  await button(page, 'OK').click();
  // After the failed upload the camera is still open, so the picture is chosen directly;
  // `addPhoto` would look for 'Add a photo' first.
  await choosePicture(page);
  await expect(photos).toHaveCount(2);
  // A report that fails keeps its text and photos.
  world.answers.arrange({ method: 'POST', path: '/vehicles/*/damages', status: 500, body: '' });
  // Pressed without `save`, which expects the thanks that a failed report doesn't get.
  await button(page, 'Save').click();
  await button(page, 'OK').click();
  await save();

  await button(page, 'Bumper').click();
  await field.fill('Dented');
  await addPhoto();
  await save();

  // A sent report can be edited, and a new photo doesn't undo changes to the text.
  await button(page, 'Edit Bumper').click();
  await expect(field).toHaveValue('Dented');
  await button(page, 'Back').click();
  await button(page, 'Edit Doors').click();
  await expect(field).toHaveValue('A long scratch');
  await field.fill('A long scratch, and deep');
  // An upload that finishes after the rider has closed the camera doesn't close the screen below.
  const letGo = world.answers.hold({ path: '/files/' });
  await addPhoto();
  await button(page, 'Close').click();
  letGo();
  await expect(photos).toHaveCount(3);
  await expect(button(page, 'Save')).toBeEnabled();
  await expect(field).toHaveValue('A long scratch, and deep');
  await button(page, 'Remove this part').click();
  await expect(button(page, 'Doors')).toBeVisible();

  const damages = world.use(createDamages);
  const some = expect.any(String);
  // The changes to Doors were never saved, so the sandbox keeps the first text and two photos, not
  // the three seen on the screen. The failed attempt left no report either.
  expect(damages.reports()).toMatchObject([
    { vehicleId, rentalId, part: 'DOORS', description: 'A long scratch', fileIds: [some, some] },
    { vehicleId, rentalId, part: 'BUMPER', description: 'Dented', fileIds: [some] },
  ]);
  // Index 1 is Bumper, as the check above has just shown.
  damages.approve(damages.reports()[1]?.id ?? 0);
  await button(page, 'Back').click();
  await button(page, 'Damage report').click();
  await expect(page.getByLabel(/: known damage$/)).toHaveText([/Bumper/]);
  await expect(page.getByRole('button', { name: /^Edit / })).toHaveCount(0);
});
