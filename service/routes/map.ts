import type {Routes} from '../context';
import {notFound} from '../errors';
import {town} from '../world/town';
import {drawGlyphs} from '../world/town/glyphs';
import {drawMap, type MapSource, mapSources} from '../world/town/map';
import {makeMapStyle} from '../world/town/map-style';

/**
 * Routes for the map of the town: one style file for browsers and phones, and all the data that it refers to.
 */
export const routes: Routes = app => {
  app.get('/map/style.json', async ({protocol, host}) =>
    makeMapStyle(`${protocol}://${host}/map`, [town.center.lon, town.center.lat]),
  );

  app.get<{Params: {source: string}}>('/map/:source.geojson', async ({params}, reply) => {
    if (!mapSources.includes(params.source as MapSource)) throw notFound('Такой карты нет');
    return reply
      .type('application/geo+json')
      .header('content-encoding', 'gzip')
      .send(drawMap(params.source as MapSource));
  });

  app.get<{Params: {font: string; start: string}}>(
    '/map/glyphs/:font/:start(^\\d+)-:end.pbf',
    async ({params}, reply) => {
      const glyphs = drawGlyphs(params.font, Number(params.start));
      if (!glyphs) throw notFound('Такого шрифта нет');
      return reply
        .type('application/x-protobuf')
        .header('cache-control', 'public, max-age=31536000')
        .send(await glyphs);
    },
  );
};
