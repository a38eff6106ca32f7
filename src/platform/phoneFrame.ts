/**
 * In a desktop browser the app is drawn in a frame as large as a phone. Whatever covers the app has to stay inside it.
 */
function phoneFrame() {
  return document.getElementById('root') ?? document.documentElement;
}

/** Keeps a fixed element exactly over the frame, also when the window changes. Returns the function that stops this. */
export function coverPhoneFrame(element: HTMLElement) {
  const place = () => {
    const frame = phoneFrame();
    const { left, top } = frame.getBoundingClientRect();
    Object.assign(element.style, {
      left: `${left + frame.clientLeft}px`,
      top: `${top + frame.clientTop}px`,
      width: `${frame.clientWidth}px`,
      height: `${frame.clientHeight}px`,
      borderRadius: getComputedStyle(frame).borderRadius,
    });
  };
  place();
  window.addEventListener('resize', place);
  return () => window.removeEventListener('resize', place);
}
