/** The user has chosen something that can't be had, as a photo that lies in the maker's cloud while there is no network. */
export class PickFailure extends Error {}
