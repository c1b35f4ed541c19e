/** Returns one page of a list, with the paging fields that clients expect. */
export const pageOf = <Item>(items: readonly Item[], currentPage: number, perPage: number) => {
  const totalPages = Math.max(1, Math.ceil(items.length / perPage));
  return {
    shown: items.slice((currentPage - 1) * perPage, currentPage * perPage),
    meta: {
      currentPage,
      nextPage: currentPage < totalPages ? currentPage + 1 : null,
      perPage,
      totalCount: items.length,
      totalPages,
    },
  };
};
