import '@lmco/dsgn-sstm/register';
import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {DeviceMetricsProvider} from '@lmco/core-theme/views';
import {IconNames} from '@lmco/dsgn-sstm';
import {Icon, PortalHost, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {lazy, Suspense, useState} from 'react';
import {ScrollView, View} from 'react-native';
import {families} from './families';

const views = new Map(families.map(({id, load}) => [id, lazy(load)]));

const Contents = ({onOpen}: {onOpen: (id: string) => void}) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.list}>
      {families.map(({id, title}) => (
        <PressArea key={id} style={styles.row} onPress={() => onOpen(id)}>
          <Typography.BodyM style={styles.rowText}>{title}</Typography.BodyM>
          <Icon name={IconNames.chevronsChevronRight16} size={16} color={theme.colors.text.textTertiary} />
        </PressArea>
      ))}
    </View>
  );
};

const readFamily = () => new URLSearchParams(window.location.search).get('family') ?? '';

/** Shows every component in its sizes, variants and states, for developers who build screens. */
export const App = () => {
  const {styles} = useStyles(stylesheet);
  const [id, setId] = useState(readFamily);
  const open = (next: string) => {
    window.history.replaceState(null, '', next ? `?family=${next}` : '/');
    setId(next);
  };
  const family = families.find(({id: known}) => known === id);
  const Family = views.get(id);
  return (
    <DeviceMetricsProvider>
      <ScrollView
        role="main"
        style={styles.page}
        contentContainerStyle={[styles.content, family?.isScreen && styles.screen]}
      >
        <View style={styles.header}>
          {family ? (
            <PressArea aria-label="К списку" drawnHeight={24} onPress={() => open('')}>
              <Icon name={IconNames.arrowsArrowLeft24} />
            </PressArea>
          ) : null}
          <Typography.H3Bold accessibilityRole="header">{family?.title ?? 'Компоненты'}</Typography.H3Bold>
        </View>
        {Family ? (
          <Suspense>
            <Family />
          </Suspense>
        ) : (
          <Contents onOpen={open} />
        )}
      </ScrollView>
      <PortalHost />
    </DeviceMetricsProvider>
  );
};

const stylesheet = createStyleSheet(({paddings, roundings, colors, components}) => ({
  page: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  content: {padding: paddings.x4, gap: paddings.x12, paddingBottom: paddings.x24},
  screen: {flex: 1, padding: 0, paddingBottom: 0, gap: paddings.x8},
  header: {...components.rowAI, gap: paddings.x6, paddingHorizontal: paddings.x8, paddingTop: paddings.x8},
  list: {
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
    paddingVertical: paddings.x4,
  },
  row: {...components.rowAISB, minHeight: 48, paddingHorizontal: paddings.x8, gap: paddings.x4},
  rowText: {flexShrink: 1},
}));
