/**
 * First key items of the lists whose keys hold no user: the schools and the students of whoever is signed in.
 * They are emptied whenever that changes.
 */
export const user_student_list_key = 'user_student_list_key';
export const ownOrganKeys = ['queryUserOwnOrgan', 'queryXquserOwnOrgan'];
export const ownListKeys = [...ownOrganKeys, user_student_list_key];
