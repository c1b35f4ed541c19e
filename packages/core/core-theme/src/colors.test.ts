import {expect, it} from 'vitest';
import {makeTransparentColor, modifyLight, setLight, setTransparency, textColors} from './colors';

it.each([
  [setTransparency('#4BE340', 0.5), '#4BE34080'],
  [setTransparency('rgba(21, 24, 26, 0.56)', 1), '#15181A'],
  [setTransparency('#0f08', 0), '#00FF0000'],
  [setTransparency('var(--unknown)', 0.5), 'var(--unknown)'],
  [makeTransparentColor('white', '99'), '#FFFFFF99'],
  [makeTransparentColor('#24282B'), '#24282B'],
  [modifyLight('#808080', -8), '#6C6C6C'],
  [modifyLight('#FFFFFF', 10), '#FFFFFF'],
  [modifyLight('#FFFFFF', -50), '#808080'],
  [setLight('#FF0000', 25), '#800000'],
  [setLight('#00000080', 100), '#FFFFFF80'],
  [textColors('textPrimary'), '#24282B'],
])('%s equals %s', (color, expected) => {
  expect(color).toBe(expected);
});
