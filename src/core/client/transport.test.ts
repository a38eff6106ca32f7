import { parseBody } from './transport';

test('null is a field left out at any depth, and keeps its place in a list', () => {
  const body =
    '{"unlock": null, "driving": {"gross": 0, "net": null}, "slots": [null, {"end": null}]}';
  expect(parseBody(body)).toStrictEqual({ driving: { gross: 0 }, slots: [null, {}] });
});
