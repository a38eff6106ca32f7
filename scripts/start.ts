/*
 * Builds the web app, then starts the sandbox with its folder.
 */
import './signingKey.ts';
import { buildWebApp } from './webApp.ts';

process.env.APP_FOLDER = await buildWebApp();
await import('../sandbox/main.ts');
