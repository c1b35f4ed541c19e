import type {AccountAddress, ListedAddress} from './records';

/** A label for addresses. Addresses refer to it by name. */
export type AddressTag = {readonly id: string; readonly name: string; readonly customTag: boolean};

/** "deleting_tag" while the customer is asked whether to delete a custom label. */
export type DadaAddressFlow = 'editing_address' | 'deleting_tag';

/** What happens to the link between the address and the group's shared addresses. */
export type LinkingAction = 'link' | 'unlink' | 'no_changes';

type TaggedAddresses = {
  readonly tags: readonly AddressTag[];
  readonly addressList: readonly ListedAddress[];
  readonly editingAddress: Pick<AccountAddress, 'id' | 'tagName'> | null;
};

type TagRemoval<Data> = {readonly readyData: Data; readonly tagId?: string};

/** Removes a custom label if no other address uses it. */
const removeUnusedTag = <Data extends TaggedAddresses>(
  readyData: Data,
  name: string | null | undefined,
  exceptId: string | undefined,
): TagRemoval<Data> => {
  const tag = readyData.tags.find(known => known.name === name);
  const isUsed = readyData.addressList.some(({id, tagName}) => id !== exceptId && tagName === name);
  if (!tag?.customTag || isUsed) return {readyData};
  const tags = readyData.tags.filter(known => known.name !== name);
  return {readyData: {...readyData, tags}, tagId: tag.id};
};

/** Call it while the list still contains the deleted address. */
export const findAndRemoveDeletedTagFromTagList = <Data extends TaggedAddresses>(
  readyData: Data,
  addressId: string,
): TagRemoval<Data> =>
  removeUnusedTag(readyData, readyData.addressList.find(({id}) => id === addressId)?.tagName, addressId);

/** Call it when the list already contains the edited address, which may have kept its label. */
export const findAndRemoveChangedTagFromTagList = <Data extends TaggedAddresses>(
  readyData: Data,
  change: LinkingAction,
): TagRemoval<Data> =>
  change === 'no_changes'
    ? removeUnusedTag(readyData, readyData.editingAddress?.tagName, undefined)
    : {readyData};

type TagState = {
  readonly data: {
    readonly dadaAddressFlow: DadaAddressFlow;
    readonly deletingTagName: string | null;
    readonly tags: readonly AddressTag[];
  };
};

const withTags = <State extends TagState>(state: State, data: Partial<TagState['data']>): State => ({
  ...state,
  data: {...state.data, ...data},
});

export const updateDadaFlowState = <State extends TagState>(state: State, dadaAddressFlow: DadaAddressFlow) =>
  withTags(state, {dadaAddressFlow});

export const onShowDeleteCustomTagModal = <State extends TagState>(state: State, deletingTagName: string) =>
  withTags(state, {dadaAddressFlow: 'deleting_tag', deletingTagName});

export const onCloseDeleteCustomTagModal = <State extends TagState>(state: State) =>
  withTags(state, {dadaAddressFlow: 'editing_address', deletingTagName: null});

export const updateDadaTags = <State extends TagState>(state: State, tags: readonly AddressTag[]) =>
  withTags(state, {tags: [...tags]});

export const onDeleteCustomTagFromTags = <State extends TagState>(state: State, tagId: string) =>
  withTags(state, {tags: state.data.tags.filter(({id}) => id !== tagId)});

export const addNewDadaTag = <State extends TagState>(
  state: State,
  {data}: {readonly data: {readonly id: string; readonly name: string}},
) =>
  withTags(state, {
    tags: [{...data, customTag: true}, ...state.data.tags.filter(({id}) => id !== data.id)],
  });
