import * as z from '@lmco/core-schema';
import type {GameHttpSchema} from '../../packages/benefits/fmodule-games/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, read, unauthorized} from '../errors';
import {ENOUGH_POINTS, gamePage, MOST_POINTS} from '../game-page';
import {createEarnedCodes} from '../world/earned-codes';
import {createGames} from '../world/games';
import {bare, picturePath} from '../world/pictures';
import {GAME_CODE} from '../world/promo-codes';

const gameAnswer = answerFor<typeof GameHttpSchema>();

const GAME = 'basket';

const result = z.object({points: z.int().check(z.refine(points => points >= 0 && points <= MOST_POINTS))});

/** Routes for games. They are web pages with a small API of their own, which is also here. */
export const routes: Routes = (app, context) => {
  const earned = context.store(createEarnedCodes);
  const games = context.store(createGames);

  app.get<{Params: {id: string}}>('/games/:id', async request => {
    const {id: accountId} = context.customer(request);
    if (request.params.id !== GAME) throw notFound('Такой игры нет');
    const service = `${request.protocol}://${request.host}`;
    return gameAnswer({
      data: {
        iframeUrl: `${service}/games/${GAME}/play`,
        splashUrl: service + picturePath(bare('🧺'), 'bare', 480),
        token: games.current.issueToken(accountId),
      },
    });
  });

  app.get(`/games/${GAME}/play`, async (_, reply) => reply.type('text/html; charset=utf-8').send(gamePage));

  app.post(`/games/${GAME}/results`, async request => {
    const player = games.current.playerBy(String(request.headers['game-token']));
    if (player === undefined) throw unauthorized();
    const {points} = read(result, request.body);
    games.current.record(player, points);
    const hasWon = points >= ENOUGH_POINTS && !earned.current.isUsed(player, GAME_CODE);
    if (hasWon) earned.current.win(player, GAME_CODE);
    return {best: games.current.bestOf(player), promoCode: hasWon ? GAME_CODE : null};
  });
};
