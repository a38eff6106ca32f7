import { getImage, Images } from './images';

// Loading the registry resolves every file: a missing picture fails here.
test('a name that the build does not know shows the logo', () => {
  expect(Object.keys(Images)).toHaveLength(31);
  expect(getImage('logoShort')).toBe(Images.logoShort);
  expect(['', 'noSuchPicture', 'constructor'].map(getImage)).toEqual(Array(3).fill(Images.logo));
});
