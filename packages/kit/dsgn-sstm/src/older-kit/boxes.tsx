import type {PropsWithChildren} from 'react';
import {View, type ViewProps, type ViewStyle} from 'react-native';
import {Colors, ESpacings} from '../tokens/older-kit';

type BoxStyle = Pick<
  ViewStyle,
  | 'flex'
  | 'alignItems'
  | 'justifyContent'
  | 'backgroundColor'
  | 'padding'
  | 'paddingTop'
  | 'paddingBottom'
  | 'paddingLeft'
  | 'paddingRight'
  | 'paddingVertical'
  | 'paddingHorizontal'
  | 'marginTop'
  | 'marginBottom'
  | 'marginLeft'
  | 'marginRight'
  | 'marginVertical'
  | 'marginHorizontal'
>;

export interface BlockProps extends BoxStyle, PropsWithChildren, Pick<ViewProps, 'style' | 'onLayout'> {
  testID?: string;
}

/** A view whose style fields are properties. */
export const Block = ({style, onLayout, testID, children, ...box}: BlockProps) => (
  <View testID={testID} onLayout={onLayout} style={[box, style]}>
    {children}
  </View>
);

export const Row = ({style, ...props}: BlockProps) => (
  <Block {...props} style={[{flexDirection: 'row'}, style]} />
);

export interface ContainerProps extends ViewProps {
  height?: number;
  flexDirection?: ViewStyle['flexDirection'];
}

/** The container of a product in a list. */
export const Container = ({height, flexDirection = 'row', style, ...props}: ContainerProps) => (
  <View
    {...props}
    style={[
      {
        height,
        flexDirection,
        paddingRight: ESpacings.s12,
        paddingVertical: ESpacings.s16,
        backgroundColor: Colors.white,
      },
      style,
    ]}
  />
);
