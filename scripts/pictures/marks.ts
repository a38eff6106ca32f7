/** Draws the names of payment methods, sign-in providers and partners as plain words on cards of the same design. */
import type { Picture } from './types.ts';

/** A list row shows the card 40 points wide: break long names into two lines to keep them readable. */
function wordCard(file: string, lines: string[], colour: string): Picture {
  // The longest line sets the size for both lines, so that they match.
  const longest = Math.max(...lines.map((line) => line.length));
  // Short words reach the upper limit, long ones shrink: "Visa" would get 67 and is held at 52,
  // "contact" gets about 38.
  const size = Math.min(lines.length > 1 ? 44 : 52, 268 / longest);
  const step = size * 1.02;
  // Centres the block of lines on 60, the middle of the card. A baseline lies 0.35 of the size
  // below the middle of its letters, and each further line moves the start up by half a step.
  // "Visa" sits at 78.2, "Master" and "card" at about 53 and 98.
  const first = 60 + size * 0.35 - (step * (lines.length - 1)) / 2;
  // The words enter the SVG as they are, so a character such as `&` would have to be passed
  // escaped.
  const text = lines
    .map((line, i) => `<text x="96" y="${first + i * step}">${line}</text>`)
    .join('');
  return {
    file: `assets/images/${file}.png`,
    svg: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 192 120">
      <rect x="2" y="2" width="188" height="116" rx="20" fill="${colour}"/>
      <g font-family="Outfit" font-weight="700" font-size="${size}" text-anchor="middle" fill="#fff">${text}</g></svg>`,
    width: 192,
    colours: 64,
  };
}

/** Shown 16 points small before the words "Sign in with …". */
function letter(file: string, sign: string, colour: string): Picture {
  // The baseline at 47 follows the same rule as on the cards: 32 plus 0.35 of 43.
  return {
    file: `assets/images/social/${file}.png`,
    svg: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64">
      <circle cx="32" cy="32" r="31" fill="${colour}"/>
      <text x="32" y="47" font-family="Outfit" font-weight="700" font-size="43" text-anchor="middle" fill="#fff">${sign}</text></svg>`,
    width: 64,
    colours: 64,
  };
}

/**
 * Some cards exist in both `wallet` and `icons`: change their words and colour in both places. The
 * font comes from the page that `scripts/pictures.ts` sets up.
 */
export const marks: Picture[] = [
  wordCard('wallet/visa', ['Visa'], '#1061ca'),
  wordCard('icons/visa', ['Visa'], '#1061ca'),
  wordCard('wallet/mastercard', ['Master', 'card'], '#23323f'),
  wordCard('icons/mastercard', ['Master', 'card'], '#23323f'),
  wordCard('wallet/amex', ['Amex'], '#00677d'),
  wordCard('wallet/paypal', ['PayPal'], '#012b6a'),
  wordCard('wallet/applePay', ['Apple', 'Pay'], '#0b1b2a'),
  wordCard('wallet/bancontact', ['Ban', 'contact'], '#0a3d7f'),
  wordCard('icons/IDEAL_Logo', ['iDEAL'], '#6739a3'),
  wordCard('icons/sofort', ['Sofort'], '#cc6a42'),
  wordCard('logoBrisken', ['Apaya'], '#01715a'),
  letter('googleLogo', 'G', '#545f6a'),
  letter('facebookLogo', 'f', '#545f6a'),
  letter('zelLogo', 'Z', '#545f6a'),
  {
    file: 'assets/images/icons/insurance.png',
    svg: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 240 240">
      <path d="M120 14c26 20 56 30 92 32v72c0 54-36 92-92 110-56-18-92-56-92-110V46c36-2 66-12 92-32Z" fill="#0b1b2a"/>
      <path d="M120 34c22 16 46 24 74 27v57c0 44-28 74-74 91Z" fill="#23323f"/>
      <path d="M76 118l32 34 58-66" fill="none" stroke="#4ddcfb" stroke-width="20" stroke-linecap="round" stroke-linejoin="round"/></svg>`,
    width: 240,
    colours: 64,
  },
];
