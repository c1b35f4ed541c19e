// @vitest-environment node

import sharp from 'sharp';
import {afterAll, beforeAll, expect, it} from 'vitest';
import {getBlurredImageUrl} from '../packages/kit/dsgn-sstm/src/images/source';
import {buildService} from './app';
import {onColour, photoAt, pictureOf, picturePath} from './world/pictures';

let service: Awaited<ReturnType<typeof buildService>>;
beforeAll(async () => {
  service = await buildService({print: () => {}});
});
afterAll(() => service.close());

const load = async (address: string) => {
  const {rawPayload, statusCode, headers} = await service.inject(address);
  return {statusCode, headers, body: rawPayload};
};

it('returns a photo in the requested size that can be cached for ever', async () => {
  const {smallUrl, productUrl} = photoAt('', pictureOf('🥣🍓'));
  const small = await load(smallUrl);
  expect(small.headers).toMatchObject({
    'content-type': 'image/webp',
    'cache-control': expect.stringContaining('immutable'),
  });
  expect(await sharp(small.body).metadata()).toMatchObject({format: 'webp', width: 360, height: 360});
  expect(await sharp((await load(productUrl)).body).metadata()).toMatchObject({width: 800});
});

it('shows only the colour in the blurred version of a picture', async () => {
  const address = picturePath(pictureOf('🍷'), 'whole', 360);
  /** The largest difference between neighbouring pixels. Any visible edge makes it large. */
  const edgeIn = async (path: string) => {
    const grey = await sharp((await load(path)).body)
      .greyscale()
      .raw()
      .toBuffer();
    return grey.reduce(
      (most, value, index) => Math.max(most, Math.abs(value - (grey[index - 1] ?? value))),
      0,
    );
  };
  expect(await edgeIn(address)).toBeGreaterThan(40);
  expect(await edgeIn(getBlurredImageUrl(address))).toBeLessThan(8);
});

it.each([
  ['an unsupported size', '/pictures/size-5000/whole/eef5e6/1f353.webp'],
  ['an unknown emoji', '/pictures/size-360/whole/eef5e6/zzz.webp'],
  ['a path that leaves the folder', '/pictures/size-360/whole/eef5e6/..%2F..%2Fpackage.webp'],
  ['an invalid background colour', `${picturePath(onColour('🍜', 'red"/>'), 'cover', 800)}`],
])('responds with 404 for %s', async (_, address) => {
  expect((await load(address)).statusCode).toBe(404);
});
