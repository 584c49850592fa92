/**
 * First key items of the lists whose keys hold no user: the schools and the students of whoever is signed in.
 * They are emptied whenever that changes.
 */
export const user_student_list_key = 'user_student_list_key';
export const ownListKeys = ['queryUserOwnOrgan', 'queryXquserOwnOrgan', user_student_list_key];
