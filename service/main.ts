import { parseArgs } from 'node:util';

import { townPictures } from './people/albums';
import { developAhead } from './people/darkroom';
import { startService } from './server';

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: process.env.PORT ?? '4100' },
    data: { type: 'string', default: process.env.QUOREL_DATA },
    web: { type: 'string' },
  },
});

async function main() {
  const service = await startService({
    port: Number(values.port),
    dataFile: values.data,
    webDir: values.web,
    // Long enough to see the screen that waits.
    staffAfterMs: 8_000,
    liveMap: true,
  });
  console.log(`Quorel service: ${service.url}`);
  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, () => void service.stop().then(() => process.exit(0)));
  }
  await developAhead(townPictures());
}

main().catch((error: unknown) => {
  console.error(error);
  process.exit(1);
});
