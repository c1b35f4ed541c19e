import * as z from '@lmco/core-schema';
import type {StoriesHttpSchema} from '../../packages/ads/fmodule-inappstories/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, read} from '../errors';
import {findStory, storiesWith} from '../world/stories';

const storiesAnswer = answerFor<typeof StoriesHttpSchema>();

export const routes: Routes = app => {
  app.get('/stories', async request => {
    const {tags} = read(z.object({tags: z.string()}), request.query);
    return storiesAnswer({stories: storiesWith(tags.split(','), `${request.protocol}://${request.host}`)});
  });

  app.get<{Params: {id: string}}>('/stories/:id', async request => {
    const story = findStory(request.params.id, `${request.protocol}://${request.host}`);
    if (!story) throw notFound('Этой истории больше нет');
    return storiesAnswer({stories: [story]});
  });
};
