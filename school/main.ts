import { buildWhenStale } from './server/build';
import { startSchool } from './server/startSchool';
import { WatchedBundle } from './server/watchedBundle';

const port = Number(process.env.PORT ?? 8080);

async function main() {
  const isWatching = process.argv.includes('--watch');
  if (!isWatching) buildWhenStale();
  const { address } = await startSchool({ port, bundle: isWatching ? await WatchedBundle.start(port + 1) : undefined });
  console.log(`禾川学伴 ${address}  老师端 ${address}/teacher/  学生端 ${address}/student/`);
}

main().catch((failure: unknown) => {
  console.error(failure);
  process.exitCode = 1;
});
