/*
 * Builds a complete HTML page around a heading and sends it. The title and the name are escaped on
 * the way in, but `content` goes into the page unchanged, so a caller has to escape any plain text
 * that it puts there.
 */
import type { FastifyReply } from 'fastify';

/**
 * Replaces each character by its numeric reference: "a<b" becomes "a&#60;b". Calling it twice
 * would escape the "&" of the first result again.
 */
export const escapeHtml = (text: string) =>
  text.replace(/[&<>"']/g, (char) => `&#${char.charCodeAt(0)};`);

/** A plain web page; `content` is HTML. */
export const sendPage = (reply: FastifyReply, name: string, title: string, content: string) =>
  reply.type('text/html; charset=utf-8').send(`<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escapeHtml(title)} · ${escapeHtml(name)}</title>
<style>
  body { margin: 0 auto; max-width: 38rem; padding: 2rem 1.25rem 3rem; background: #faf9f6; color: #23323f; font: 1rem/1.55 system-ui, sans-serif; }
  h1 { margin: 0 0 1.5rem; font-size: 1.6rem; line-height: 1.2; color: #1d4a45; }
  h2 { margin: 1.75rem 0 .25rem; font-size: 1.05rem; }
  p { margin: 0 0 .4rem; overflow-wrap: anywhere; }
  a { color: #b8411d; }
  label { display: block; margin-bottom: .4rem; font-weight: 600; }
  input { box-sizing: border-box; width: 100%; padding: .7rem; border: 1px solid #646d75; border-radius: .5rem; font: inherit; }
  button { margin-top: 1rem; padding: .7rem 1.4rem; border: 0; border-radius: .5rem; background: #1d4a45; color: #fff; font: inherit; font-weight: 600; }
</style>
<h1>${escapeHtml(title)}</h1>
${content}
</html>`);
