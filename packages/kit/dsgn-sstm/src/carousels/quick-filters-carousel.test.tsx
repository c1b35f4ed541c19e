import {renderToStaticMarkup} from 'react-dom/server';
import {expect, it} from 'vitest';
import {lateGlyphs} from '../icons/late-glyphs';
import {QuickFiltersCarousel} from './quick-filters-carousel';

it('shows the icon from the server only if the app has it', async () => {
  await lateGlyphs.load();
  const hasIcon = (leftIcon: unknown) => {
    const props = {code: 'speed', value: '30', text: 'Soon', accessibilityText: 'Soon', isActive: false};
    const data = [{type: 'filter', props: {...props, leftIcon}}] as const;
    return renderToStaticMarkup(<QuickFiltersCarousel data={data} />).includes('<path');
  };
  expect(hasIcon({name: 'restaurantsFlame16', color: 'red'})).toBe(true);
  expect(hasIcon('restaurantsFlame16')).toBe(true);
  for (const icon of [{name: 'fromTheFuture24'}, 'toString', null, undefined])
    expect(hasIcon(icon)).toBe(false);
});
