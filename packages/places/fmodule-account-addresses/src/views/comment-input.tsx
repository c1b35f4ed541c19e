import {Input} from '@lmco/dsgn-sstm/views';
import {t} from '../texts';
import {useAddressDetailsForm} from './form-context';

/** Comments are short, because couriers read them on the way. */
const MAX_COMMENT_LENGTH = 200;

export const CommentInput = () => {
  const {value, handleChange} = useAddressDetailsForm('comments');
  return (
    <Input
      size="l"
      label={t('details.comments')}
      value={value ?? ''}
      onChangeText={handleChange}
      maxLength={MAX_COMMENT_LENGTH}
      multiline
      prefixTestID="AddressComments"
    />
  );
};
