import { rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import UPNG from '@pdf-lib/upng';
import config from '../playwright.config.ts';
import type { Sandbox } from '../sandbox/start.ts';
import { test } from './fixtures.ts';

/** The camera's picture: Chromium reads this file each time the camera opens. */
const film = join(tmpdir(), `camera-${process.pid}.y4m`);

/** Gives the tests of a file a camera, which sees what `holdBeforeCamera` shows it. */
export function setUpCamera(...morePermissions: string[]) {
  const { launchOptions } = config.use ?? {};
  test.use({
    permissions: ['camera', ...morePermissions],
    launchOptions: {
      ...launchOptions,
      args: [
        ...(launchOptions?.args ?? []),
        '--use-fake-device-for-media-stream',
        `--use-file-for-fake-video-capture=${film}`,
      ],
    },
  });
  test.afterAll(() => rmSync(film, { force: true }));
}

/** Shows the camera the QR code of a vehicle, as a film of one grey frame. */
export async function holdBeforeCamera({ url }: Sandbox, code: number) {
  const answer = await fetch(`${url}/sandbox/vehicles/${code}/code.png`);
  const picture = UPNG.decode(await answer.arrayBuffer());
  const brightness = new Uint8Array(UPNG.toRGBA8(picture)[0] ?? []).filter((_, i) => i % 4 === 0);
  const head = `YUV4MPEG2 W${picture.width} H${picture.height} F5:1 Ip A1:1 C420jpeg\nFRAME\n`;
  const colour = Buffer.alloc(brightness.length / 2, 128);
  writeFileSync(film, Buffer.concat([Buffer.from(head), brightness, colour]));
}
