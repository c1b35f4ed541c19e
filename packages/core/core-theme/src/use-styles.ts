import {useContext} from 'react';
import {DeviceMetricsContext, getDeviceMetrics} from './readings';
import type {Selection, Sheet, StylesOf} from './style-sheet';
import {lightTheme, type Theme} from './theme';

const themeOnly = {theme: lightTheme};

/**
 * Returns the styles of a sheet for a selection of variants. The objects stay the same while the selection
 * does.
 */
export function useStyles(): {theme: Theme};
export function useStyles<S>(sheet: Sheet<S>, selection?: Selection<S>): StylesOf<S>;
export function useStyles<S>(sheet?: Sheet<S>, selection?: Selection<S>) {
  const readings = useContext(DeviceMetricsContext) ?? getDeviceMetrics();
  return sheet ? sheet.resolve(readings, selection) : themeOnly;
}
