import {createBottomTabNavigator} from '@react-navigation/bottom-tabs';
import {TabRouter} from '@react-navigation/native';
import {makeTabsRouter} from '../tabs-router';
import {setTabRouter} from '../whole-state';
import {renderCoveredLayout} from './covered-layout.native';
import type {CreateTabNavigator, TabsProps} from './navigators.types';

const {Navigator, Screen} = createBottomTabNavigator();

const Tabs = ({tabBar, ...props}: TabsProps) => (
  <Navigator
    {...props}
    UNSTABLE_router={makeTabsRouter}
    tabBar={bar => tabBar(bar as unknown as Parameters<typeof tabBar>[0])}
    screenLayout={renderCoveredLayout}
    screenOptions={{headerShown: false}}
  />
);

const tabs = {Navigator: Tabs, Screen} as unknown as ReturnType<CreateTabNavigator>;

export const createTabNavigator: CreateTabNavigator = () => {
  setTabRouter(TabRouter({}));
  return tabs;
};
