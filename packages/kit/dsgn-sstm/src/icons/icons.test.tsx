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
])('%s has size %s', (name, size) => {
  expect(getIconSize(name)).toBe(size);
});

it('has 24 points by default, and renders nothing for an unknown name', async () => {
  const draw = (props: object) => renderToStaticMarkup(<Icon name={IconNames.lineCross16} {...props} />);
  expect(draw({})).toContain('width="24"');
  expect(draw({size: 's'})).toContain('width="12"');
  // While the other drawings load, an unknown icon takes up its space, because it may be among them.
  const room = draw({name: 'fromTheFuture24', size: 's'});
  expect(room).toContain('width:12px;height:12px');
  await lateGlyphs.load();
  expect(draw({name: 'fromTheFuture24'})).toBe('');
  expect(draw({name: IconNames.generalMore24})).toContain('<path');
});

it("uses a layer's own colour and opacity if the icon has none for it", () => {
  const symbols = ['a', 'b', 'c'].map(value => ({value, size: 16, color: 'green', opacity: 0.5}));
  const html = renderToStaticMarkup(renderIcon({symbols, color: ['red', 'blue'], opacity: 0}));
  expect(html.match(/(?<=[";]color:)[^;]+/g)).toEqual([
    'rgba(255,0,0,1.00)',
    'rgba(0,0,255,1.00)',
    'rgba(0,128,0,1.00)',
  ]);
  expect(html.match(/opacity:0?\.5/g)).toHaveLength(3);
});
