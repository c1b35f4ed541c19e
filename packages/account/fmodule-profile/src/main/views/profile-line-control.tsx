import type {IconName} from '@lmco/dsgn-sstm';
import {EPaddings, useStyles} from '@lmco/dsgn-sstm';
import {LineControl, Rectangle} from '@lmco/dsgn-sstm/views';
import {memo, type ReactNode, useMemo} from 'react';

export type ProfileLineControlProps = {
  readonly title: string;
  readonly iconName: IconName;
  readonly onPress: () => void;
  readonly testID?: string;
  readonly hasBottomDivider?: boolean;
  /** Shown at the end of the row. */
  readonly Badge?: ReactNode;
  readonly accessibilityLabel?: string;
  /** Whether the title is grey like its icon, for a row that shouldn't attract attention. */
  readonly isGrey?: boolean;
};

export const ProfileLineControl = memo<ProfileLineControlProps>(
  ({
    title,
    iconName,
    onPress,
    testID,
    hasBottomDivider = true,
    Badge,
    accessibilityLabel,
    isGrey = false,
  }) => {
    const color = useStyles().theme.colors.text.textTertiary;
    const icon = useMemo(() => ({name: iconName, size: 'l', color}) as const, [iconName, color]);
    return (
      <>
        <LineControl
          size="m"
          icon={icon}
          title={isGrey ? {text: title, color} : title}
          onPress={onPress}
          accessibilityLabel={accessibilityLabel}
          prefixTestID={testID}
        >
          {Badge}
        </LineControl>
        {hasBottomDivider ? <Rectangle width="100%" height={1} marginVertical={EPaddings.x6} /> : null}
      </>
    );
  },
);
