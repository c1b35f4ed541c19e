import {renderToStaticMarkup} from 'react-dom/server';
import {expect, it} from 'vitest';
import {Icon} from './icon';
import {lateGlyphs} from './late-glyphs';
import {IconNames} from './names';
import {getIconSize} from './size';
import {renderIcon} from './stacked';

it.each([
  ['lineCross16', 'm'],
  ['notificationCheckRound40', 'xxl'],
  ['notificationinfo1824', 'l'],
  ['lineCross12', 's'],
  ['copy', 's'],
])('%s is of size %s', (name, size) => {
  expect(getIconSize(name)).toBe(size);
});

it('draws at 24 points unless told otherwise, and nothing for a name it does not know', async () => {
  const draw = (props: object) => renderToStaticMarkup(<Icon name={IconNames.lineCross16} {...props} />);
  expect(draw({})).toContain('width="24"');
  expect(draw({size: 's'})).toContain('width="12"');
  // It might be one of those that come after the first screen: until then it has its room.
  const room = draw({name: 'fromTheFuture24', size: 's'});
  expect(room).toContain('width:12px;height:12px');
  await lateGlyphs.bring();
  expect(draw({name: 'fromTheFuture24'})).toBe('');
  expect(draw({name: IconNames.generalMore24})).toContain('<path');
});

it('gives a layer its own colour and opacity where the overall ones say nothing', () => {
  const symbols = ['a', 'b', 'c'].map(value => ({value, size: 16, color: 'green', opacity: 0.5}));
  const html = renderToStaticMarkup(renderIcon({symbols, color: ['red', 'blue'], opacity: 0}));
  expect(html.match(/(?<=[";]color:)[^;]+/g)).toEqual([
    'rgba(255,0,0,1.00)',
    'rgba(0,0,255,1.00)',
    'rgba(0,128,0,1.00)',
  ]);
  expect(html.match(/opacity:0?\.5/g)).toHaveLength(3);
});
