import type {Routes} from '../context';
import {servicePaths} from '../paths';

export const connectivityRoutes: Routes = app => {
  app.get(servicePaths.connectivityProbe, async (_, reply) => reply.status(204).send());
  app.get(servicePaths.publicIp, async (request, reply) =>
    reply.type('text/plain; charset=utf-8').send(request.ip),
  );
};
