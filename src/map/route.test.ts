import { secured } from './route';

test.each([
  ['http://routes.example/api', 'https://routes.example/api'],
  ['http://localhost.example/api', 'https://localhost.example/api'],
  ['https://routes.example/api', 'https://routes.example/api'],
  ['http://localhost:8080/api', 'http://localhost:8080/api'],
  ['http://127.0.0.1/api', 'http://127.0.0.1/api'],
])('the way from the rider to %s is asked for at %s', (address, expected) => {
  expect(secured(address)).toBe(expected);
});
