// Simulates a phone's view system: keeps the tree of views that the app draws, and sends touches and events back.

type Properties = Record<string, unknown>;

export interface View {
  tag: number;
  /** The name of the native view, e.g. "RCTText". */
  name: string;
  properties: Properties;
  /** The renderer's own object for this view, to which events are addressed. */
  handle: unknown;
  children: View[];
}

type Send = (view: View, event: string, payload?: object) => void;

export const WINDOW = { width: 390, height: 844, scale: 2, fontScale: 1 };
const FRAME = [0, 0, WINDOW.width, WINDOW.height / 2] as const;
const [x, y, width, height] = FRAME;

const changed = (view: View, children = view.children, properties: Properties = {}): View => ({
  ...view,
  children,
  properties: { ...view.properties, ...properties },
});

/** `mounted` is called for each new view, to send the events that it reports by itself. */
export function createViews(mounted: (view: View, send: Send) => void) {
  let top: View[] = [];
  let root: unknown = null;
  let handleEvent: (handle: unknown, event: string, payload: object) => void = () => {};
  const known = new Map<number, { view: View; parent: unknown }>();
  const seen = new Set<number>();

  const send: Send = ({ tag, handle }, event, payload = {}) =>
    handleEvent(handle, event, { target: tag, timeStamp: performance.now(), ...payload });

  function note(views: View[], parent: unknown) {
    for (const view of views) {
      known.set(view.tag, { view, parent });
      note(view.children, view.handle);
      if (seen.has(view.tag)) continue;
      seen.add(view.tag);
      setTimeout(() => {
        if (view.properties.onLayout) send(view, 'topLayout', { layout: { x, y, width, height } });
        mounted(view, send);
      });
    }
  }

  return {
    send,
    /** All views for which `holds` is true. Those on top come last. */
    find(holds: (view: View) => boolean) {
      const found: View[] = [];
      const look = (views: View[]) => {
        for (const view of views) {
          if (holds(view)) found.push(view);
          look(view.children);
        }
      };
      look(top);
      return found;
    },

    /** The functions by which the renderer builds the tree. Each change makes a new tree. */
    renderer: {
      createNode: (
        tag: number,
        name: string,
        _: number,
        properties: Properties | null,
        handle: unknown,
      ): View => ({ tag, name, properties: properties ?? {}, handle, children: [] }),
      cloneNode: (view: View) => changed(view, [...view.children]),
      cloneNodeWithNewChildren: (view: View, children: View[] = []) => changed(view, children),
      cloneNodeWithNewProps: (view: View, properties: Properties) =>
        changed(view, [...view.children], properties),
      cloneNodeWithNewChildrenAndProps: (view: View, properties: Properties) =>
        changed(view, [], properties),
      createChildSet: () => [],
      appendChild(parent: View, child: View) {
        parent.children.push(child);
        return parent;
      },
      appendChildToSet: (set: View[], child: View) => void set.push(child),
      completeRoot(_: number, set: View[]) {
        top = set;
        known.clear();
        note(set, root);
      },
      registerEventHandler(handler: typeof handleEvent) {
        handleEvent = handler;
      },
      dispatchCommand() {},
      sendAccessibilityEvent() {},
      setIsJSResponder() {},
      setNativeProps() {},
      configureNextLayoutAnimation() {},
      unstable_DefaultEventPriority: 16,
      unstable_DiscreteEventPriority: 1,
      unstable_ContinuousEventPriority: 4,
      unstable_IdleEventPriority: 32,
      unstable_getCurrentEventPriority: () => 16,
    },

    /** The functions by which the renderer reads the tree. */
    document: {
      linkRootNode(_: number, handle: unknown) {
        root = handle;
        return { tag: 0, name: 'root', properties: {}, handle, children: [] } satisfies View;
      },
      getParentNode: ({ tag }: View) => known.get(tag)?.parent ?? null,
      isConnected: ({ tag }: View) => known.has(tag),
      getChildNodes: ({ tag }: View) =>
        known.get(tag)?.view.children.map((child) => child.handle) ?? [],
      getBoundingClientRect: () => FRAME,
      measure: (_: View, answer: (...frame: number[]) => void) => answer(...FRAME, x, y),
      measureInWindow: (_: View, answer: (...frame: number[]) => void) => answer(...FRAME),
      measureLayout: (
        _: View,
        _relative: View,
        _fail: () => void,
        answer: (...frame: number[]) => void,
      ) => answer(...FRAME),
    },
  };
}

export const textOf = ({ name, properties, children }: View): string =>
  name === 'RCTRawText' ? String(properties.text) : children.map(textOf).join('');
