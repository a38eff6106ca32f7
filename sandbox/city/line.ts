/** The text form of a line: differences of 1e-5 degrees, five bits to a character. */
export function encodeLine(places: readonly (readonly [longitude: number, latitude: number])[]) {
  let text = '';
  const last = [0, 0];
  for (const [longitude, latitude] of places) {
    [latitude, longitude].forEach((degrees, axis) => {
      const value = Math.round(degrees * 1e5);
      const difference = value - (last[axis] ?? 0);
      last[axis] = value;
      let rest = difference < 0 ? ~(difference << 1) : difference << 1;
      for (; rest >= 32; rest >>= 5) text += String.fromCharCode((32 | (rest & 31)) + 63);
      text += String.fromCharCode(rest + 63);
    });
  }
  return text;
}

/** The places of an encoded line, longitude first. Stops at what it can't read. */
export function decodeLine(text: string) {
  const places: [longitude: number, latitude: number][] = [];
  let [latitude, longitude, index] = [0, 0, 0];
  const next = () => {
    let value = 0;
    for (let shift = 0; ; shift += 5) {
      const bits = text.charCodeAt(index++) - 63;
      if (!(bits >= 0 && bits < 64) || shift > 30) return Number.NaN;
      value |= (bits & 31) << shift;
      if (bits < 32) return value & 1 ? ~(value >> 1) : value >> 1;
    }
  };
  while (index < text.length) {
    latitude += next();
    longitude += next();
    if (!Number.isFinite(latitude + longitude)) break;
    places.push([longitude / 1e5, latitude / 1e5]);
  }
  return places;
}
