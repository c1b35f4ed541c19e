import * as z from '@lmco/core-schema';
import type {GameHttpSchema} from '../../packages/benefits/fmodule-games/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, read, unauthorized} from '../errors';
import {gamePage, MAX_POINTS, POINTS_FOR_PROMO_CODE} from '../game-page';
import {createEarnedCodes} from '../world/earned-codes';
import {createGames} from '../world/games';
import {picturePath, withoutBackground} from '../world/pictures';
import {GAME_CODE} from '../world/promo-codes';

const gameAnswer = answerFor<typeof GameHttpSchema>();

const GAME = 'basket';

const resultSchema = z.object({
  points: z.int().check(z.refine(points => points >= 0 && points <= MAX_POINTS)),
});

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
        splashUrl: service + picturePath(withoutBackground('🧺'), 'bare', 480),
        token: games.current.issueToken(accountId),
      },
    });
  });

  app.get(`/games/${GAME}/play`, async (_, reply) => reply.type('text/html; charset=utf-8').send(gamePage));

  app.post(`/games/${GAME}/results`, async request => {
    const player = games.current.playerBy(String(request.headers['game-token']));
    if (player === undefined) throw unauthorized();
    const {points} = read(resultSchema, request.body);
    games.current.record(player, points);
    const hasWon = points >= POINTS_FOR_PROMO_CODE && !earned.current.isUsed(player, GAME_CODE);
    if (hasWon) earned.current.addWonCode(player, GAME_CODE);
    return {best: games.current.bestOf(player), promoCode: hasWon ? GAME_CODE : null};
  });
};
