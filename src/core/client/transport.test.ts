import { parseBody } from './transport';

test('null fields are left out at any depth, null entries of a list stay', () => {
  const body =
    '{"unlock": null, "driving": {"gross": 0, "net": null}, "slots": [null, {"end": null}]}';
  expect(parseBody(body)).toStrictEqual({ driving: { gross: 0 }, slots: [null, {}] });
});

test.each(['__proto__', '\\u005f_proto__', 'constructor'])('a field "%s" is left out', (name) => {
  expect(Object.keys(parseBody(`{"id": 1, "${name}": {"isPaid": true}}`) as object)).toEqual([
    'id',
  ]);
});
