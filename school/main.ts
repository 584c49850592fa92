/*
 * Starts the school's server, with a bundle built beforehand if stale or one that is watched, and
 * prints where its pages are.
 */
import { isLoopback, loopback } from './server/address';
import { buildWhenStale } from './server/bundle/build';
import { WatchedBundle } from './server/bundle/watchedBundle';
import { startSchool } from './server/startSchool';

/**
 * A number, since the watched bundle gets `port + 1`: 8080 leads to 8081, where the text "8080"
 * would give "80801".
 */
const port = Number(process.env.PORT ?? 8080);
const host = process.env.HOST || loopback;

async function main() {
  const isWatching = process.argv.includes('--watch');
  if (!isWatching) buildWhenStale();
  const { address } = await startSchool({
    port,
    host,
    bundle: isWatching ? await WatchedBundle.start(port + 1) : undefined,
  });
  console.log(`禾川学伴 ${address}  老师端 ${address}/teacher/  学生端 ${address}/student/`);
  if (!isLoopback(host))
    console.log(`已向网络开放：书桌 ${address}/desk  密码是公开的，网络中的任何人都能以管理员身份登录。`);
}

main().catch((failure: unknown) => {
  console.error(failure);
  process.exitCode = 1;
});
