/**
 * Styles the dialogs that play an outside service, as one text of CSS that is handed to
 * `openDialog`. The selectors start with `.app-dialog`, so the rest of the page keeps its look,
 * and their class names have to match those set by the code that builds the card: a choice's
 * `kind` gives `failure`, and the chat gives `log`, `own`, `reply` and `compose`. The form's
 * `aria-busy` attribute dims its buttons while an answer is awaited. An empty alert is taken out
 * of the flow, because it would otherwise still cost the form an extra gap of 8 pixels.
 */
export const standInStyles = `
.app-dialog[role=dialog] { padding: 16px; }
.app-dialog[role=dialog] .card { max-width: 358px; overflow-y: auto; padding-top: 20px; direction: ltr; }
.app-dialog[role=dialog] .texts { flex: none; overflow: visible; padding-bottom: 8px; }
.app-dialog .badge {
  display: inline-block; margin-bottom: 10px; padding: 3px 10px; border-radius: 11px;
  font-size: 12px; line-height: 16px; font-weight: 600; color: #7a4b00; background: #fff1cc;
}
.app-dialog dl {
  display: grid; grid-template-columns: auto 1fr; gap: 8px 16px; margin: 0 0 8px; padding: 12px 14px;
  border: 1px solid #dde3e8; border-radius: 12px; font-size: 14px; line-height: 20px;
}
.app-dialog dt { color: #4a5867; }
.app-dialog dd { margin: 0; font-weight: 600; text-align: end; overflow-wrap: anywhere; }
.app-dialog form { display: flex; flex-direction: column; gap: 8px; }
.app-dialog label { display: grid; gap: 4px; margin: 2px 0; font-size: 13px; font-weight: 600; color: #4a5867; }
.app-dialog input {
  box-sizing: border-box; width: 100%; min-width: 0; height: 48px; padding: 0 14px;
  border: 1px solid #8794a1; border-radius: 12px; font: inherit; font-size: 16px; font-weight: 400; color: #0b1b2a;
}
.app-dialog input:focus-visible { outline: 2px solid #4c9ffe; outline-offset: -1px; }
.app-dialog button small { display: block; font-size: 13px; line-height: 18px; font-weight: 400; opacity: 0.8; }
.app-dialog button.failure { color: #b42318; }
.app-dialog button.leave { background: none; }
.app-dialog [aria-busy=true] button { opacity: 0.5; cursor: progress; }
.app-dialog .problem { font-size: 14px; line-height: 20px; color: #b42318; text-align: center; }
.app-dialog .problem:empty { position: absolute; }
.app-dialog .log { display: flex; flex: 0 1 220px; flex-direction: column; gap: 6px; min-height: 80px; overflow-y: auto; }
.app-dialog .log p {
  max-width: 80%; padding: 8px 12px; border-radius: 16px; font-size: 15px; line-height: 21px; overflow-wrap: anywhere;
}
.app-dialog .log small { display: block; font-size: 12px; font-weight: 600; color: #4a5867; }
.app-dialog .log .own { align-self: flex-end; color: #fff; background: #0b1b2a; }
.app-dialog .log .reply { align-self: flex-start; background: #eef1f4; }
.app-dialog form.compose { flex-direction: row; }
`;
