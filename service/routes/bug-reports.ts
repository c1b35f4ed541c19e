import * as z from '@lmco/core-schema';
import type {Routes} from '../context';
import {read} from '../errors';

const MAX_REPORT_BYTES = 5 * 1024 * 1024;
const MAX_FILE_BYTES = 200 * 1024 * 1024;

const reportSchema = z.looseObject({id: z.string(), text: z.string()});

/**
 * Routes for bug reports from testers. The text is printed in the terminal, and of attached files only the
 * size.
 */
export const routes: Routes = (app, {print}) => {
  app.put('/bug_reports/:id', {bodyLimit: MAX_REPORT_BYTES}, async (request, reply) => {
    const {text} = read(reportSchema, request.body);
    print(`Bug report: ${text}`);
    return reply.status(204).send();
  });

  app.register(async files => {
    files.removeAllContentTypeParsers();
    files.addContentTypeParser('*', {bodyLimit: MAX_FILE_BYTES}, (_request, body, done) => {
      let size = 0;
      body.on('data', (chunk: Buffer) => {
        size += chunk.length;
      });
      body.on('end', () => done(null, {size}));
      body.on('error', done);
    });
    files.put('/bug_reports/:id/files/:index', async (request, reply) => {
      const {size} = read(z.object({size: z.number()}), request.body);
      print(`File of the bug report: ${Math.ceil(size / 1024)} KB`);
      return reply.status(204).send();
    });
  });
};
