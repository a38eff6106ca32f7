/** Neutral colours like those of a system's dialog, because the tenant's may not have loaded yet. */
export const dialogStyles = `
.app-dialog {
  position: fixed; inset: auto; margin: 0; padding: 24px; border: 0; box-sizing: border-box;
  max-width: none; max-height: none; overflow: hidden; background: rgba(11, 27, 42, 0.45);
  font-family: -apple-system, BlinkMacSystemFont, "Segoe UI", Roboto, Helvetica, Arial, sans-serif;
  color: #0b1b2a; color-scheme: light;
}
.app-dialog[open] { display: flex; align-items: center; justify-content: center; }
.app-dialog::backdrop { background: transparent; }
.app-dialog .card {
  display: flex; flex-direction: column; gap: 8px; box-sizing: border-box; width: 100%; max-width: 320px;
  max-height: 100%; padding: 24px 20px 20px; border-radius: 20px; background: #fff;
  box-shadow: 0 16px 48px rgba(11, 27, 42, 0.28);
}
.app-dialog .texts { overflow-y: auto; padding: 0 4px 12px; text-align: center; overflow-wrap: anywhere; }
.app-dialog p { margin: 0; white-space: pre-line; }
.app-dialog .title { font-size: 18px; line-height: 24px; font-weight: 600; }
.app-dialog .message { font-size: 15px; line-height: 22px; color: #4a5867; }
.app-dialog .title + .message { margin-top: 8px; }
.app-dialog button {
  flex: none; min-height: 48px; padding: 12px 16px; border: 0; border-radius: 12px; cursor: pointer;
  font-family: inherit; font-size: 16px; line-height: 22px; font-weight: 600; color: #0b1b2a; background: #eef1f4;
}
.app-dialog button.main { color: #fff; background: #0b1b2a; }
.app-dialog button.destructive { color: #b42318; }
.app-dialog button.destructive.main { color: #fff; background: #b42318; }
.app-dialog button:active { opacity: 0.8; }
.app-dialog button:focus-visible { outline: 3px solid #4c9ffe; outline-offset: 2px; }
`;
