import type {Routes} from '../context';

export const routes: Routes = app => {
  app.get('/generate_204', async (_, reply) => reply.status(204).send());
  app.get('/ip', async (request, reply) => reply.type('text/plain; charset=utf-8').send(request.ip));
};
