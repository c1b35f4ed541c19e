import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {genericMemo} from '@lmco/utils-views';
import {useMemo, useState} from 'react';
import {
  TabView as LibraryTabView,
  type Route,
  TabBar,
  type TabBarProps,
  type TabDescriptor,
  type TabViewProps,
} from 'react-native-tab-view';
import {TabLabel} from './tab-label';

/** Swipeable pages. If no page is selected (index -1), it shows the first one instead of an empty page. */
export const TabView = <R extends Route>({navigationState, ...props}: TabViewProps<R>) => {
  const [isSwiping, setSwiping] = useState(false);
  return (
    <LibraryTabView
      // On phones, the library renders a lazy page only after the swipe, so an empty page would slide in.
      lazyPreloadDistance={isSwiping ? 1 : 0}
      onSwipeStart={() => setSwiping(true)}
      onSwipeEnd={() => setSwiping(false)}
      {...props}
      navigationState={useMemo(
        () => (navigationState.index < 0 ? {...navigationState, index: 0} : navigationState),
        [navigationState],
      )}
    />
  );
};

const renderLabel: TabDescriptor<Route>['label'] = ({route, focused}) => (
  <TabLabel title={route.title} isActive={focused} testID="TabViewItem" />
);

const renderNothing = () => null;

/** The tab bar of a `TabView`, with rounded labels. */
export const CustomTabBar = genericMemo(<R extends Route>(props: TabBarProps<R>) => {
  const {styles} = useStyles(stylesheet);
  const {routes} = props.navigationState;
  const options = useMemo(
    () => Object.fromEntries(routes.map(({key}) => [key, {...props.options?.[key], label: renderLabel}])),
    [routes, props.options],
  );
  return (
    <TabBar
      scrollEnabled
      {...props}
      options={options}
      renderIndicator={renderNothing}
      pressColor="transparent"
      style={styles.bar}
      tabStyle={styles.tab}
      contentContainerStyle={styles.row}
    />
  );
});

const stylesheet = createStyleSheet(({paddings, colors: {surface}}) => ({
  bar: {backgroundColor: surface.surfacePrimary, elevation: 0, shadowOpacity: 0, boxShadow: 'none'},
  tab: {width: 'auto', paddingHorizontal: paddings.x2},
  row: {width: 'auto', paddingHorizontal: paddings.x6},
}));
