import {buildService} from './app';

const start = async () => {
  const service = await buildService();
  const address = await service.listen({
    host: process.env.HOST || '127.0.0.1',
    port: Number(process.env.PORT || 4010),
  });
  console.log(`Local service: ${address}`);

  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, () => void service.close().then(() => process.exit(0)));
  }
};

start().catch(error => {
  console.error(error instanceof Error ? error.message : error);
  process.exit(1);
});
