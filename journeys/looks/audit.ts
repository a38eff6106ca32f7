/*
 * Inspects the rendered page for faults such as covered, small or nameless controls, cut texts and
 * weak contrast, and scrolls lists so that the rest of a screen can be inspected too. The audit
 * goes through the controls, then the placeholders, then the text nodes, and gathers its findings
 * in one set. It judges what is visible by asking the browser which elements lie at sample points,
 * under a temporary style that must be removed at the end. The two scroll functions share a step
 * counter, kept as an attribute on the list.
 */
import type { Phone } from './phones.ts';

/**
 * Finds the faults in what the rider sees right now, one line for each. Runs inside the page, so it can use nothing
 * from outside itself.
 */
export function audit(bars: Phone['bars']): string[] {
  // The array becomes a string joined by commas, which makes it a selector list:
  // `[role=button],[role=link]` and so on.
  const CONTROLS = `input, textarea, a[href], ${'button link switch checkbox radio tab slider'
    .split(' ')
    .map((role) => `[role=${role}]`)}`;
  // A set, because the same fault can turn up at several sample points.
  const faults = new Set<string>();

  // `elementsFromPoint` leaves out elements that take no touches, but these can be seen and cover others, too.
  const solid = document.head.appendChild(document.createElement('style'));
  // Everything up to the removal runs without a pause, so the app's own code can't run while this
  // style is in force.
  solid.textContent = '* { pointer-events: auto !important }';

  const lineOf = (element: Element): Element[] =>
    element.parentElement ? [element, ...lineOf(element.parentElement)] : [element];
  // Opacity multiplies down the tree: 0.5 inside a parent of 0.5 shows as 0.25.
  const opacityOf = (element: Element) =>
    lineOf(element).reduce((all, each) => all * Number(getComputedStyle(each).opacity), 1);
  const colourOf = (css: string) => {
    // Computed colours without a fourth number are opaque, so alpha falls back to 1, while
    // `rgba(0, 0, 0, 0)` gives 0.
    const [red = 0, green = 0, blue = 0, alpha = 1] = (css.match(/[\d.]+/g) ?? []).map(Number);
    return { rgb: [red, green, blue], alpha };
  };
  const isPicture = (element: Element) =>
    element.matches('canvas, img, video, iframe, svg *') ||
    getComputedStyle(element).backgroundImage !== 'none';
  /** The fade at a list's edges spans the whole list, but hides nothing of it. */
  const isFade = (element: Element) => element.matches('rect[fill^="url(#fade"]');
  const paints = (element: Element) =>
    opacityOf(element) > 0.05 &&
    !isFade(element) &&
    (isPicture(element) || colourOf(getComputedStyle(element).backgroundColor).alpha > 0.05);
  /** What is painted over `element` at this point; undefined where the element is not. */
  const coversAt = (element: Element, x: number, y: number) => {
    // The stack runs from front to back, so whatever precedes the element lies over it. Its own
    // descendants are its content and don't count as covers.
    const stack = document.elementsFromPoint(x, y);
    if (!stack.includes(element)) return undefined;
    return stack
      .slice(0, stack.indexOf(element))
      .filter((each) => !element.contains(each) && paints(each));
  };
  // Nine points, the centre first, the others 15% in from the edges. For `isSeen`, one uncovered
  // point is enough.
  const pointsOf = ({ left, top, width, height }: DOMRect) =>
    [0.5, 0.15, 0.85].flatMap((x) =>
      [0.5, 0.15, 0.85].map((y) => [left + width * x, top + height * y] as const),
    );
  const isSeen = (element: Element, box: DOMRect) =>
    opacityOf(element) > 0.05 &&
    pointsOf(box).some((point) => coversAt(element, ...point)?.length === 0);
  const scrollerOf = (element: Element, axis: 'overflowX' | 'overflowY') =>
    lineOf(element).find((each) => /auto|scroll/.test(getComputedStyle(each)[axis]));
  const quoted = (text: string) => `"${text.trim().replace(/\s+/g, ' ').slice(0, 60)}"`;
  /** The text without the glyphs of the icon font. */
  const wordsIn = (text: string | null) => (text ?? '').replace(/\p{Co}/gu, '').trim();
  const nameOf = (control: Element) =>
    wordsIn(control.getAttribute('aria-label')) ||
    wordsIn(control.textContent) ||
    wordsIn(control.closest('label')?.textContent ?? null) ||
    wordsIn(control.querySelector('[aria-label]')?.getAttribute('aria-label') ?? null);

  function checkWords(text: string) {
    if (/undefined|\bnull\b|NaN|Invalid Date|\[object|{{/.test(text)) {
      faults.add(`no words: ${quoted(text)}`);
    }
    // Finds untranslated keys like `Login.Title`. "Ready. Go" passes, because a space follows the
    // full stop.
    if (/(^|\s)[A-Z]\w+(\.[A-Za-z]\w+)+(\s|$)/.test(text)) faults.add(`text key: ${quoted(text)}`);
  }

  function checkBars(element: Element, box: DOMRect, name: string) {
    const list = scrollerOf(element, 'overflowY');
    // How far the list can still move the element down, and below, how far up. With a status bar
    // of 47, an element at 20 in a list scrolled by 100 counts as at 120: the rider can scroll it
    // free, so it is no fault.
    const above = list?.scrollTop ?? 0;
    const below = list ? list.scrollHeight - list.clientHeight - above : 0;
    if (box.top + above < bars.top - 1) faults.add(`under the status bar: ${name}`);
    if (box.bottom - below > innerHeight - bars.bottom + 1) {
      faults.add(`${bars.bottom ? 'under the home bar' : 'past the lower edge'}: ${name}`);
    }
    const isOutside = box.left < -1 || box.right > innerWidth + 1;
    if (isOutside && !scrollerOf(element, 'overflowX')) faults.add(`past the side: ${name}`);
  }

  /** The size of the area that takes touches. Phones add the `hitSlop`, which in a browser only React knows. */
  function reachOf(control: Element, { width, height }: DOMRect) {
    const key = Object.keys(control).find((each) => each.startsWith('__reactFiber')) ?? '';
    // Climbs from the control's parent in React's tree to the nearest `hitSlop`, but stops at the
    // next real element, so that the slop of an outer control isn't counted.
    let node = Object(control)[key]?.return;
    while (node && !node.memoizedProps?.hitSlop && typeof node.type !== 'string')
      node = node.return;
    const slop = node?.memoizedProps?.hitSlop ?? 0;
    // `hitSlop` is one number for all sides or an object that may leave sides out. An icon 24 wide
    // with a slop of 10 reaches 44 and passes.
    const side = (name: string) => (typeof slop === 'number' ? slop : (slop[name] ?? 0));
    return [width + side('left') + side('right'), height + side('top') + side('bottom')];
  }

  for (const control of document.querySelectorAll(CONTROLS)) {
    const box = control.getBoundingClientRect();
    if (!isSeen(control, box)) continue;
    const name = quoted(nameOf(control));
    if (name === '""' && !control.closest('[aria-hidden=true]'))
      faults.add(`no name: control at ${Math.round(box.x)}, ${Math.round(box.y)}`);
    // Only the label. The texts inside are checked below one by one: joined, two sentences could look like a text key.
    checkWords(control.getAttribute('aria-label') ?? '');
    // The backdrop of a sheet is a control, too, but has no size or place to check.
    if (box.width >= innerWidth && box.height > innerHeight / 2) continue;
    checkBars(control, box, name);
    const area = control.closest('[data-testid=switch-area]')?.getBoundingClientRect() ?? box;
    const reach = reachOf(control, area).map(Math.round);
    // Links within a sentence are as high as their line, so the minimum size doesn't apply to
    // them.
    const isInSentence = getComputedStyle(control).display === 'inline';
    if (Math.min(...reach) < 44 && !isInSentence) faults.add(`small: ${name} ${reach.join(' × ')}`);
    // In a list, a covered control can be scrolled into the open.
    if (scrollerOf(control, 'overflowY')) continue;
    for (const cover of pointsOf(box).flatMap((point) => coversAt(control, ...point) ?? [])) {
      const other = cover.closest(CONTROLS);
      if (other && !other.contains(control))
        faults.add(`covered: ${name} by ${quoted(nameOf(other))}`);
    }
  }

  const mix = (over: number[], under: number[], alpha: number) =>
    over.map((value, index) => value * alpha + (under[index] ?? 0) * (1 - alpha));
  // Relative luminance with the 0.05 of the contrast formula already added: white gives 1.05 and
  // black 0.05, a ratio of 21.
  const lightOf = (rgb: number[]) =>
    rgb
      .map((value) => value / 255)
      .map((value) => (value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4))
      .reduce((sum, value, index) => sum + value * ([0.2126, 0.7152, 0.0722][index] ?? 0), 0.05);

  /** The contrast between a text and its ground, undefined on a picture or the map. */
  function contrastOf(element: Element, x: number, y: number, part?: string) {
    const stack = document.elementsFromPoint(x, y);
    let ground: number[] | undefined = [255, 255, 255];
    // Paints from the back to the front, starting on white. A picture makes the ground unknown,
    // and only a nearly opaque layer above it makes it known again.
    for (const layer of stack.slice(stack.indexOf(element)).filter(paints).reverse()) {
      const { rgb, alpha } = colourOf(getComputedStyle(layer).backgroundColor);
      const cover = alpha * opacityOf(layer);
      if (isPicture(layer)) ground = undefined;
      else if (cover > 0.9 || ground) ground = mix(rgb, ground ?? rgb, cover);
    }
    if (!ground) return undefined;
    const { rgb, alpha } = colourOf(getComputedStyle(element, part).color);
    // A see-through text mixes with its ground: black at half opacity on white becomes a mid grey
    // with a contrast of about 4.0, which counts as faint.
    const lights = [lightOf(mix(rgb, ground, alpha * opacityOf(element))), lightOf(ground)];
    return Math.max(...lights) / Math.min(...lights);
  }

  for (const field of document.querySelectorAll<HTMLInputElement>('input, textarea')) {
    const { left, top, width, height } = field.getBoundingClientRect();
    const middle = [left + width / 2, top + height / 2] as const;
    if (!field.placeholder || field.value || coversAt(field, ...middle)?.length !== 0) continue;
    // An unknown ground gets the highest possible contrast, so it isn't reported.
    const contrast = contrastOf(field, ...middle, '::placeholder') ?? 21;
    if (contrast < 4.45)
      faults.add(`faint hint: ${quoted(field.placeholder)} ${contrast.toFixed(1)}`);
  }

  const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  while (texts.nextNode()) {
    const { parentElement: element, textContent } = texts.currentNode;
    if (!element || !wordsIn(textContent)) continue;
    const range = document.createRange();
    range.selectNode(texts.currentNode);
    // Only the first line of a wrapped text is used for visibility and contrast.
    const [line] = range.getClientRects();
    if (!line || !isSeen(element, line)) continue;
    const text = element.textContent ?? '';
    checkWords(text);
    checkBars(element, element.getBoundingClientRect(), quoted(text));
    const { overflowX, display } = getComputedStyle(element);
    // Inline elements report a `clientWidth` of 0 and would all seem too wide.
    const isTooWide = display !== 'inline' && element.scrollWidth > element.clientWidth + 1;
    const isTooHigh = overflowX !== 'visible' && element.scrollHeight > element.clientHeight + 4;
    if (isTooWide || isTooHigh) faults.add(`cut: ${quoted(text)}`);
    for (const { 0: word, index } of (textContent ?? '').matchAll(/\p{L}{2,}/gu)) {
      range.setStart(texts.currentNode, index);
      range.setEnd(texts.currentNode, index + word.length);
      // A word whose parts have different tops has been split over two lines.
      const tops = new Set([...range.getClientRects()].map(({ top }) => Math.round(top)));
      if (tops.size > 1) faults.add(`broken word: ${quoted(word)}`);
    }
    const middle = [line.left + line.width / 2, line.top + line.height / 2] as const;
    const isClear = coversAt(element, ...middle)?.length === 0;
    if (!isClear || element.closest('[aria-disabled=true]')) continue;
    const contrast = contrastOf(element, ...middle) ?? 21;
    if (contrast < 4.45) faults.add(`faint: ${quoted(text)} ${contrast.toFixed(1)}`);
  }

  solid.remove();
  return [...faults];
}

/** Scrolls the list in front, first by most of its height, then to its end. False if there is nothing to scroll. */
export function scrollOn(): boolean {
  // The middle of the screen is tried first, then lower down, then near the top. At each point the
  // innermost list comes first.
  const lists = [0.5, 0.75, 0.9, 0.25].flatMap((share) => {
    const line = [];
    let element = document.elementFromPoint(innerWidth / 2, innerHeight * share);
    for (; element; element = element.parentElement) line.push(element);
    return line.filter((each) => {
      const { overflowY, scrollSnapType } = getComputedStyle(each);
      // A wheel scrolls too, but that changes its value.
      const isList = /auto|scroll/.test(overflowY) && scrollSnapType === 'none';
      return isList && each.scrollHeight > each.clientHeight + 4;
    });
  });
  const [list] = lists;
  if (!list || list.scrollTop + list.clientHeight >= list.scrollHeight - 4) return false;
  // A missing attribute reads as 0, so the first call is step 1.
  const steps = Number(list.getAttribute('data-steps')) + 1;
  list.setAttribute('data-steps', String(steps));
  // A list 2000 high in a window of 600 goes to 540 first, then to its end at 1400, as the browser
  // limits the value.
  list.scrollTop = steps < 2 ? list.scrollTop + list.clientHeight * 0.9 : list.scrollHeight;
  // Ends the scrolling after two steps even if the list keeps growing.
  return steps <= 2;
}

export function scrollBack() {
  for (const list of document.querySelectorAll('[data-steps]')) {
    // Without the mark, the next `scrollOn` starts again at its first step.
    list.removeAttribute('data-steps');
    list.scrollTop = 0;
  }
}
