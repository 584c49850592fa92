import { buildWhenStale } from './build';
import { startSchool } from './startSchool';

const port = Number(process.env.PORT ?? 8080);

async function main() {
  buildWhenStale();
  const { address } = await startSchool({ port });
  console.log(`禾川学伴 ${address}  老师端 ${address}/teacher/  学生端 ${address}/student/`);
}

main().catch((failure: unknown) => {
  console.error(failure);
  process.exitCode = 1;
});
