import {createStyleSheet, setTransparency, useStyles} from '@lmco/core-theme';
import {PressArea, Typography} from '@lmco/dsgn-sstm/views';
import type {TabBarProps} from '@lmco/smodule-navigation/views';
import {memo, type ReactNode} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

export type TabAppearance = {
  readonly title: string;
  readonly renderIcon: (isFocused: boolean, color: string) => ReactNode;
  readonly hasNewContent?: boolean;
};

type Props = TabBarProps & {
  readonly tabAppearances: Readonly<Record<string, TabAppearance>>;
  readonly onHeightChange: (height: number) => void;
};

export const TabBar = memo(({state, navigation, tabAppearances, onHeightChange}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const {textPrimary, textTertiary} = theme.colors.text;

  const press = (key: string, name: string, isFocused: boolean) => {
    const {defaultPrevented} = navigation.emit({type: 'tabPress', target: key, canPreventDefault: true});
    if (!isFocused && !defaultPrevented)
      navigation.dispatch({type: 'NAVIGATE', payload: {name, merge: true}, target: state.key});
  };

  return (
    <View
      role="tablist"
      style={styles.bar}
      onLayout={({nativeEvent}) => onHeightChange(nativeEvent.layout.height)}
    >
      {state.routes.map(({key = '', name}, i) => {
        const isFocused = i === state.index;
        const color = isFocused ? textPrimary : textTertiary;
        const {title, renderIcon, hasNewContent} = tabAppearances[name]!;
        return (
          <PressArea
            key={key}
            role="tab"
            aria-selected={isFocused}
            aria-label={hasNewContent ? `${title}, ${t('news')}` : title}
            testID={`Tabbar.${name}`}
            style={({pressed}) => [styles.tab, pressed && styles.pressed]}
            onPress={() => press(key, name, isFocused)}
            onLongPress={() => navigation.emit({type: 'tabLongPress', target: key})}
          >
            <View style={[styles.icon, isFocused && styles.openIcon]}>
              {renderIcon(isFocused, color)}
              {hasNewContent ? <View style={styles.dot} /> : null}
            </View>
            <Typography.BodyXxsBold numberOfLines={1} style={{color}}>
              {title}
            </Typography.BodyXxsBold>
          </PressArea>
        );
      })}
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, constants, paddings, roundings, shadows}, {insets}) => ({
  bar: {
    flexDirection: 'row',
    height: constants.tabbarHeight + insets.bottom,
    paddingBottom: insets.bottom,
    backgroundColor: colors.surface.surfacePrimary,
    ...shadows.Soft.S,
  },
  tab: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: paddings.x1},
  icon: {paddingVertical: 1, paddingHorizontal: paddings.x6, borderRadius: roundings.Rounded},
  openIcon: {backgroundColor: setTransparency(colors.surface.surfaceAccent, 0.32)},
  pressed: {opacity: 0.6},
  dot: {
    position: 'absolute',
    top: 0,
    right: 9,
    width: 10,
    height: 10,
    borderRadius: 5,
    borderWidth: 2,
    borderColor: colors.surface.surfacePrimary,
    backgroundColor: colors.surface.surfaceNegative,
  },
}));
