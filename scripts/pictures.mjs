/**
 * Draws the app's pictures: every recipe of assets/svg/recipes.mjs and every SVG file in the folders beside it becomes
 * a PNG of the same name under assets/, in the densities that phones need.
 *
 *   node scripts/pictures.mjs            all pictures
 *   node scripts/pictures.mjs home_fun   those whose path holds the text
 *
 * Needs Chromium (on PATH or in CHROMIUM) and pngquant, Chinese fonts for the pictures with words, and the packages of
 * this project.
 */
import { execFileSync } from 'node:child_process';
import { mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { chromium } from '@playwright/test';
import { recipes } from '../assets/svg/recipes.mjs';

const assets = fileURLToPath(new URL('../assets/', import.meta.url));
/** Pictures larger than this (in square points) are soft drawings: a third density would only cost bytes. */
const LARGE = 20_000;

const drawings = readdirSync(join(assets, 'svg/image'), { recursive: true })
  .filter((file) => file.endsWith('.svg'))
  .map((file) => [`image/${file.slice(0, -4)}`, readFileSync(join(assets, 'svg/image', file), 'utf8')]);
const wanted = process.argv[2] ?? '';
const pictures = [...Object.entries(recipes), ...drawings].filter(([name]) => name.includes(wanted));

const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' });
const page = await browser.newPage();

for (const [name, svg] of pictures) {
  const [width, height] = ['width', 'height'].map((side) => Number(svg.match(`<svg[^>]* ${side}="([\\d.]+)"`)[1]));
  mkdirSync(dirname(join(assets, name)), { recursive: true });
  for (const density of [1, 2, 3]) {
    const file = join(assets, `${name}${density > 1 ? `@${density}x` : ''}.png`);
    if (density > 2 && width * height > LARGE) {
      rmSync(file, { force: true });
      continue;
    }
    const png = await page.evaluate(draw, {
      svg,
      width: Math.round(width * density),
      height: Math.round(height * density),
    });
    writeFileSync(file, Buffer.from(png, 'base64'));
    execFileSync('pngquant', ['--force', '--strip', '--speed=1', '--quality=60-96', `--output=${file}`, file]);
  }
}
await browser.close();
console.log(`${pictures.length} pictures`);

async function draw({ svg, width, height }) {
  const image = new Image();
  image.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(svg)}`;
  await image.decode();
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  canvas.getContext('2d').drawImage(image, 0, 0, width, height);
  return canvas.toDataURL('image/png').split(',')[1];
}
