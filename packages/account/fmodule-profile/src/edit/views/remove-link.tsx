import {useStyles} from '@lmco/dsgn-sstm';
import {BBText, Label, Link} from '@lmco/dsgn-sstm/views';
import type {PropsWithChildren} from 'react';
import {RemoveProfileTranslation} from '../../removal/texts';

export const RemoveLink = ({onLinkPress}: {readonly onLinkPress: () => void}) => {
  const {theme} = useStyles();
  const link = ({children}: PropsWithChildren) => (
    <Link color="accent" onPress={onLinkPress}>
      {children}
    </Link>
  );
  return (
    <Label size="s" color={theme.colors.text.textSecondary}>
      <BBText text={RemoveProfileTranslation.translate('terms.title')} codes={{link}} />
    </Label>
  );
};
