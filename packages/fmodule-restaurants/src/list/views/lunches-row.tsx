/*
 * Shows a skeleton while it is unknown whether there are lunches, and the lunches themselves once
 * there is an instance to show. The two props are read independently, so the skeleton and the
 * lunches can stand together, and with neither the row draws nothing.
 */
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {BUSINESS_LUNCH_HEIGHT} from '@lmco/fmodule-business-lunch';
import {BusinessLunchEntrypoint} from '@lmco/fmodule-business-lunch/views';
import {memo} from 'react';
import {View} from 'react-native';

type Props = {
  readonly instanceID: string | undefined;
  /** Nobody knows yet whether there are any. */
  readonly isAwaited: boolean;
};

/** Whole meals of the restaurants near. Their place is kept, so that no restaurant moves when they come. */
export const LunchesRow = memo(({instanceID, isAwaited}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const radius = theme.roundings.x8;
  return (
    <>
      {isAwaited ? (
        <View style={styles.place}>
          <Skeleton padding={0}>
            <Rectangle width={120} height={24} radius={theme.roundings.x4} />
            <Rectangle width="100%" height={164} radius={radius} />
            <Rectangle width="60%" height={20} radius={theme.roundings.x4} />
          </Skeleton>
        </View>
      ) : null}
      {instanceID === undefined ? null : <BusinessLunchEntrypoint instanceID={instanceID} />}
    </>
  );
});

/**
 * The height comes from the lunch feature itself, so the skeleton follows if that block is
 * resized. Its bars already take 24 + 164 + 20 = 208 of it, before gaps and padding.
 */
const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  place: {
    ...components.hidden,
    gap: paddings.x8,
    height: BUSINESS_LUNCH_HEIGHT,
    marginBottom: paddings.x4,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
