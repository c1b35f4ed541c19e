import {ESpacings} from '@lmco/dsgn-sstm';
import {ImageComponent, OlderTypography} from '@lmco/dsgn-sstm/views';
import {testProps} from '@lmco/utils-views';
import type {ComponentProps, ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

export type ErrorComponentProps = ComponentProps<typeof ImageComponent> & {
  readonly title: string;
  readonly subTitle?: string;
  readonly minHeight?: number;
  readonly headerMarginTop?: number;
  readonly testID?: string;
  readonly children?: ReactNode;
};

/** The error block of the older screens. */
export const ErrorComponent = ({
  imageRenderProp,
  imageSource,
  title,
  subTitle,
  minHeight = 0,
  headerMarginTop,
  testID,
  children,
}: ErrorComponentProps) => (
  <View style={[styles.block, {minHeight, marginTop: headerMarginTop ?? ESpacings.s16}]} testID={testID}>
    <ImageComponent imageRenderProp={imageRenderProp} imageSource={imageSource} />
    <OlderTypography.Title1
      textAlign="center"
      marginTop={ESpacings.s16}
      marginBottom={ESpacings.s8}
      {...testProps('errorTitle')}
    >
      {title}
    </OlderTypography.Title1>
    {subTitle ? (
      <OlderTypography.BodySemibold
        textAlign="center"
        marginBottom={ESpacings.s16}
        {...testProps('errorDescription')}
      >
        {subTitle}
      </OlderTypography.BodySemibold>
    ) : null}
    {children}
  </View>
);

const styles = StyleSheet.create({
  block: {alignItems: 'center', justifyContent: 'center', margin: ESpacings.s16},
});
