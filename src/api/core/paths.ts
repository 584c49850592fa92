/*
 * Holds the addresses of server operations as plain strings, without host or parameters, for the
 * calls to import. Most are fixed; where the two clients differ, AppType gets both variants in one
 * object and the constant is settled as the module loads, so no caller has to ask which client is
 * running. The strings matter beyond the request: getQueryKeys puts a path's last segment into the
 * cache key, and keys.ts repeats some of these segments or takes over a whole path, so a change
 * here can also change what is refreshed.
 */
import { AppType } from '@/platform/appType';

/** Sent with the login, captcha and maintenance calls. */
export const loginType = AppType({ xq: 'XqToken', xqteacher: 'XqtchmToken' });
/** Sent with the update check and the daily visit. */
export const appId = AppType({ xq: 'hcxbApp', xqteacher: 'hcxbTchmApp' });

// The two clients call other operations for the same step.
export const smsLoginPath = AppType({ xq: '/xqsmsLogin', xqteacher: '/smsLogin' });
/**
 * The sign-in operations stand at the root, with no service or resource in front, as
 * relevanceOtherStudentSmsCodePath does at the end.
 */
export const upwLoginPath = AppType({ xq: '/xqupwLogin', xqteacher: '/upwLogin' });
/**
 * No single rule turns one variant into the other: the logins of xqteacher just drop the xq, this
 * operation has Tm in its place and the two init operations below have Oem. A name put together
 * from the client's would miss some of them, so a new pair needs both strings in full.
 */
export const getSmsCode = AppType({ xq: '/getXqSmsCode', xqteacher: '/getTmSmsCode' });
export const isSmsCaptchaPath = AppType({ xq: '/isXqSmsCaptcha', xqteacher: '/isSmsCaptcha' });
export const getInitPasswordSmsCodePath = AppType({
  xq: '/getInitXqPasswordSmsCode',
  xqteacher: '/getInitOemPasswordSmsCode',
});
export const getInitEmailCodePath = AppType({ xq: '/getInitXqEmailCode', xqteacher: '/getInitOemEmailCode' });
/**
 * The client decides on the service as well: xq asks under /xqdb/xquserOrganRest, xqteacher under
 * /osmdb/userOrganRest. The last segments differ, too, so the item that the path adds to a cache
 * key is queryXquserOwnOrgan in one client and queryUserOwnOrgan in the other.
 */
export const queryUserOwnOrganPath = AppType({
  xq: '/xqdb/xquserOrganRest/queryXquserOwnOrgan',
  xqteacher: '/osmdb/userOrganRest/queryUserOwnOrgan',
});
export const addUserUseOrganPath = AppType({
  xq: '/xqdb/xquserRest/addXquserUseOrgan',
  xqteacher: '/osmdb/userRest/addUserUseOrgan',
});
/**
 * Here the last segment is the same in both variants, so a cache key can name
 * queryLoginUserByUserId whichever client runs; only the service and resource before it change.
 */
export const queryLoginUserByUserIdPath = AppType({
  xq: '/xqdb/xquserRest/queryLoginUserByUserId',
  xqteacher: '/osmdb/userRest/queryLoginUserByUserId',
});
export const updateOwnUserPath = AppType({
  xq: '/xqdb/xquserRest/updateOwnXquser',
  xqteacher: '/osmdb/userRest/updateOwnUser',
});
/**
 * In this path and the next the xqteacher variant has Oem in the operation though its resource is
 * the plain userRest, so neither name can be derived from that of updateOwnUserPath.
 */
export const initOwnUserPasswordPath = AppType({
  xq: '/xqdb/xquserRest/initOwnXquserPassword',
  xqteacher: '/osmdb/userRest/initOwnOemUserPassword',
});
export const initOwnEmailPath = AppType({
  xq: '/xqdb/xquserRest/initOwnXqemail',
  xqteacher: '/osmdb/userRest/initOwnOemEmail',
});

/**
 * From here to the end the strings are fixed, whichever client runs. An osmdb path is therefore no
 * sign of the xqteacher client, nor an xqdb path of the other.
 */
export const addUserRegPath = '/osmdb/userReg/addUserReg';

export const queryManagedOrgansPath = '/osmdb/organRest/queryManagedOrgans';
export const queryOneOrganPath = '/osmdb/organRest/queryOneOrgan';
export const updateOrganInviteCodePath = '/osmdb/organRest/updateOrganInviteCode';
export const queryOrgansPath = '/osmdb/organRest/queryOrgans';

export const subjectGradeListPath = '/osmdb/subjectGrade/subjectGradeList';

export const queryUserByMobilePath = '/osmdb/userRest/queryUserByMobile';
export const queryOrganUserPath = 'osmdb/userRest/queryOrganUsers';

/**
 * The constant speaks of subject, grade and class, the operation of userOrganPrimaries. Look for
 * the string, not for the constant's name, when matching this call with a request.
 */
export const setSubjectGradeClassPath = '/osmdb/userOrganPrimary/setUserOrganPrimaries';
/**
 * This path and the next end in the same segment, updateGradeEditionSubject, and differ in the
 * resource before it: userOrganPrimary here, userOrganRoleDetail there. Anything that goes by the
 * last segment alone can't tell the two apart.
 */
export const updateGradeEditionSubjectPathV2 = '/osmdb/userOrganPrimary/updateGradeEditionSubject';

export const updateGradeEditionSubjectPath = '/osmdb/userOrganRoleDetail/updateGradeEditionSubject';

export const queryOrganOwnUserPath = 'osmdb/userOrganRest/queryOrganOwnUser';

export const checkWsTokenPath = '/osmdb/wsRest/checkWsToken';
export const addUserCachePath = '/osmdb/wsRest/addUserCache';
export const queryUserCachePath = '/osmdb/wsRest/queryUserCache';
export const queryOwnWsIsPushPath = 'osmdb/wsRest/queryOwnWsIsPush';

export const queryGradeDetailsPath = '/osmdb/gradeRest/queryGradeDetails';
export const queryGradeScopePath = '/osmdb/gradeRest/queryGradeScope';

export const querySubjectsPath = '/osmdb/subjectRest/querySubjects';

export const queryEditionsPath = '/osmdb/editionRest/queryEditions';

export const appUpgradeVersionPath = '/osmdb/appVersionRest/appUpgradeByAppIdMarketTypeVersion';

/**
 * Only the constant is short: the item for the cache key is the operation's full name,
 * queryEffectiveImageVideosByOrganId.
 */
export const queryImageVideosPath = '/osmdb/imageVideoRest/queryEffectiveImageVideosByOrganId';

export const addOwnFeedbackPath = '/osmdb/feedbackRest/addOwnFeedback';

/**
 * The same fileRest as in uploadPicsPath, but without /zuul in front. The prefix is part of the
 * address, so the two can't be built from one common beginning.
 */
export const uploadPicBase64 = '/osmdb/fileRest/uploadPicBase64';

export const queryOneQrcodeFromRedisPath = '/osmdb/qrcodeRest/queryOneQrcodeFromRedis';
export const queryOwnSimpleQrcodeUrlPath = '/osmdb/qrcodeRest/queryOwnSimpleQrcodeUrl';
export const queryAndAddQrcodeDomainPath = '/osmdb/qrcodeRest/queryAndAddQrcodeDomain';

/**
 * The constant says query, the operation getOnePtv. A refresh by 'queryOnePtv' would not match the
 * item that this path adds to a key, as that is taken from the string.
 */
export const queryOnePtvPath = '/osmdb/ptvRest/getOnePtv';
export const checkPtvV2Path = '/osmdb/ptvRest/checkPtvV2';

export const queryAreaTreePath = '/osmdb/latestAreaRest/queryAreaTree';

export const addAppLogPath = '/osmdb/appLog/addAppLog';

export const queryStuAppMenusPath = '/osmdb/appMenuRest/queryStuAppMenus';
export const queryTeacherAppMenusPath = '/osmdb/appMenuRest/queryTeacherAppMenus';

export const currentXqUserStudentsPath = '/xqdb/student/currentXqUserStudents';
export const addUserUseStudentPath = '/xqdb/student/addUserUseStudent';
/**
 * The other way round than in queryOnePtvPath: get in the constant, query in the operation, so the
 * key item is queryOrganStudents.
 */
export const getOrganStudentsPath = '/xqdb/student/queryOrganStudents';
export const xqUserAddStudentPath = '/xqdb/student/xqUserAddStudent';
export const queryStudentsByMobilePath = '/xqdb/student/queryStudentsByMobile';
export const updateStudentPath = '/xqdb/student/updateStudent';
export const changeStudentEmailPath = '/xqdb/student/changeStudentEmail';
/**
 * Like several constants below, this one has no Path in its name, yet it holds a whole path. It
 * can't stand in for the key item, which is the bare 'queryStudentList'.
 */
export const queryStudentList = '/xqdb/student/queryStudentList';
/**
 * Not to be mixed up with xqUserAddStudentToClassPath: this operation belongs to the resource
 * student, that one to classStudent.
 */
export const addStudent2ClassPath = '/xqdb/student/addStudent2Class';
export const removeStudentFromClassPath = '/xqdb/student/removeStudentFromClass';

export const listOrganClassPath = '/xqdb/class/listOrganClass';
export const queryClassCourseTeacherRelationPath = 'xqdb/class/queryClassCourseTeacherRelation';
export const queryManagedClassesPath = '/xqdb/class/queryManagedClasses';
export const teacherCreateClassPath = '/xqdb/class/teacherCreateClass';
export const currentStudentClassesPath = '/xqdb/class/currentStudentClasses';

/**
 * The counterpart queryUserByMobilePath goes to /osmdb/userRest. Between the same two resources
 * AppType chooses for queryLoginUserByUserIdPath; here both paths are fixed, so the caller has to
 * choose.
 */
export const queryXquserByMobilePath = '/xqdb/xquserRest/queryXquserByMobile';
export const bindingExistXquserByMobilePath = '/xqdb/xquserRest/bindingExistXquserByMobile';
export const setXqUserMobilePath = '/xqdb/xquserRest/setXqUserMobile';

export const xqUserHasStudentInCachePath = '/xqdb/xqUserStudent/xqUserHasStudentInCache';
export const xqUserDeleteStudentPath = '/xqdb/xqUserStudent/xqUserDeleteStudent';
export const xqUserReferenceStudentPath = '/xqdb/xqUserStudent/xqUserReferenceStudent';

export const addXquserDayVisitPath = '/xqdb/xquserDayVisitRest/addXquserDayVisit';

export const studentNumExistsInClassPath = '/xqdb/classStudent/studentNumExistsInClass';
export const queryClassStudentsWithTeacherPath = '/xqdb/classStudent/queryClassStudentsWithTeacher';
export const xqUserAddStudentToClassPath = '/xqdb/classStudent/xqUserAddStudentToClass';

export const queryCoursesPath = '/xqdb/course/queryCourses';

export const queryFunctionMaskPageDetailsPath = '/qbms/maskPageRest/queryFunctionMaskPageDetails';
/**
 * The constant ends in Details, the operation in DetailV2s. StudentMaskDataKey in keys.ts repeats
 * that last segment, so a change of version here has to be made there as well; otherwise a refresh
 * by that key misses the entries whose keys begin with the path's segment.
 */
export const queryStudentsMaskPageDetailsPath = '/qbms/maskPageRest/queryStudentsMaskPageDetailV2s';
export const queryStudentByPageIdPath = '/qbms/maskPageRest/queryStudentByPageId';
export const bindStudentToMaskPagePath = '/qbms/maskPageRest/bindStudentToMaskPage';
export const queryStudentsExtendMaskPages = '/qbms/maskPageRest/queryStudentsExtendMaskPages';
export const bindClassToMaskPagePath = '/qbms/maskPageRest/bindClassToMaskPage';
export const queryBindClassToMaskPageNeedPublishPath = '/qbms/maskPageRest/queryBindClassToMaskPageNeedPublish';
/**
 * recordLinkKeys in keys.ts holds this whole string, leading slash included, and not just its last
 * segment. A refresh through it reaches the reads whose key has the full path as its first item.
 * That list is built while keys.ts loads, so this module must not import keys.ts in turn.
 */
export const queryOneUserOcMaskPageV3Path = '/qbms/maskPageRest/queryOneUserOcMaskPageV3';

export const queryMasksPath = '/qbms/maskRest/queryMasks';
export const queryMaskDetailsPath = '/qbms/maskRest/queryMaskDetails';

export const queryOneMaskPagePath = '/qbms/bbbRest/queryOneMaskPage';
export const queryOneQbClassBbbStudentV2sPath = '/qbms/bbbRest/queryOneQbClassBbbStudentV2s';
export const queryOwnOneHwcClassBbbStudentsPath = '/qbms/bbbRest/queryOwnOneHwcClassBbbStudents';
export const queryScreenQbts = '/qbms/bbbRest/queryScreenQbts';
export const queryScreenClassStudents = '/qbms/bbbRest/queryScreenClassStudents';
/**
 * The spelling Storkess, like Storkes in the next path, is part of the address that is requested.
 * Change it in the constant's name if need be, but not in the string alone.
 */
export const queryNowMarksStorkess = '/qbms/bbbRest/queryNowMarksStorkess';
export const queryOneStudentAllMarkStorkes = '/qbms/bbbRest/queryOneStudentAllMarkStorkes';
export const queryOwnMonitorScreenMsgs = '/qbms/bbbRest/queryOwnMonitorScreenMsgs';
/**
 * The last segment is also the value of monitorScreenKey, by which other writes refresh this read.
 * The operation without V2 above has a key item of its own and isn't reached by that key.
 */
export const queryOwnMonitorScreenMsgV2sPath = '/qbms/bbbRest/queryOwnMonitorScreenMsgV2s';
export const queryStudentMonitorScreenMsgV2sPath = '/qbms/bbbRest/queryStudentMonitorScreenMsgV2s';
export const appQbrToMaskPath = '/qbms/bbbRest/appQbrToMask';
export const extendQbToClassMaskPath = '/qbms/bbbRest/extendQbToClassMask';
export const queryOwnMaskprogressPath = '/qbms/bbbRest/queryOwnMaskprogress';
export const classEvalHwToMaskPath = '/qbms/bbbRest/classEvalHwToMask';
export const queryOwnQbMaskPagesPath = '/qbms/bbbRest/queryOwnQbMaskPages';
export const queryRecentlyMaskPagesPath = '/qbms/bbbRest/queryRecentlyMaskPages';

/**
 * Two operations with near names: this one calls listSmartPens, the next querySmartPens. Their key
 * items differ accordingly, so refreshing one list leaves the other as it is.
 */
export const getSmartPenListPath = '/qbms/smartPenRest/listSmartPens';
export const querySmartPensPath = '/qbms/smartPenRest/querySmartPens';
export const queryBindSmartPensPath = '/qbms/smartPenRest/queryBindSmartPens';
export const getBoundSmartPenPath = '/qbms/smartPenRest/getBoundSmartPen';
/**
 * Binding and forced binding are two addresses and not one with a flag, so a caller that goes from
 * the first to the second has to change the path.
 */
export const bindSmartPenPath = '/qbms/smartPenRest/bindSmartPen';
export const forceBindSmartPenPath = '/qbms/smartPenRest/forceBindSmartPen';
/**
 * unbindSmartPen, unbindSmartPen2 and unbindSmartPens differ by a single character. All are plain
 * strings to the compiler, so a wrong import shows up only when the request is made.
 */
export const unbindSmartPenPath = '/qbms/smartPenRest/unbindSmartPen';
export const unbindSmartPen2Path = '/qbms/smartPenRest/unbindSmartPen2';
export const unbindSmartPensPath = '/qbms/smartPenRest/unbindSmartPens';
export const updateSmartPensInfoPath = '/qbms/smartPenRest/updateSmartPensInfo';
export const listStudentsSmartPenByClassIdPath = '/qbms/smartPenRest/listStudentsSmartPenByClassId';
export const bindSmartPenToClassPath = '/qbms/smartPenRest/bindSmartPenToClass';

export const havenSmartPenUsingPath = '/qbms/smartPenUsingRest/havenSmartPenUsing';

export const addStudentStrokesPath = '/qbms/strokeRest/addStudentStrokes';
export const addTeacherStrokesPath = '/qbms/strokeRest/addTeacherStrokes';
export const queryComplexStrokeV3sPath = '/qbms/strokeRest/queryComplexStrokeV3s';

/**
 * The constant says V2, but the operation that is called is cleanStrokeFileV3. The string decides.
 */
export const cleanStrokeFileV2 = '/qbms/strokeFileRest/cleanStrokeFileV3';
export const cleanOneUserQbStrokeFilesPath = '/qbms/strokeFileRest/cleanOneUserQbStrokeFiles';
export const cleanOneUserQbProgressPath = '/qbms/strokeFileRest/cleanOneUserQbProgress';
export const queryOwnCleanSfProgressPath = '/qbms/strokeFileRest/queryOwnCleanSfProgress';

/**
 * The value of userMarkCanvasDatasKey is a word of its own and not this last segment. Another path
 * here leaves that key valid, but a read is refreshed by it only if the caller puts it into the
 * key.
 */
export const queryUserMarkCanvasDatasPath = '/qbms/userMarkCanvasData/queryUserMarkCanvasDatas';

export const queryMaskPagesByRecordId = '/qbms/strokeFileRelaRest/queryMaskPagesByRecordId';

export const queryOwnStrokeFileRecords = '/qbms/strokeFileRecordRest/queryOwnStrokeFileRecords';
export const deleteStrokeFileRecords = '/qbms/strokeFileRecordRest/deleteStrokeFileRecords';

export const queryStudentWeeksReport = '/qbms/qbRest/queryStudentWeeksReport';
export const queryQuestionRegroupToCheck = '/qbms/qbRest/queryQuestionRegroupToCheck';
export const queryQuestionBankToCheck = '/qbms/qbRest/queryQuestionBankToCheck';
export const queryEpQuestionBankToCheckPath = '/qbms/qbRest/queryEpQuestionBankToCheck';
export const queryPeriodToJobClassReportPath = '/qbms/qbRest/queryPeriodToJobClassReport';
export const queryQuestionRegroupToJobClassReportPath = '/qbms/qbRest/queryQuestionRegroupToJobClassReport';
export const queryQuestionRegroupToJobCheckPath = '/qbms/qbRest/queryQuestionRegroupToJobCheck';
export const addOwnQbtToRedisPath = '/qbms/qbRest/addOwnQbtToRedis';
export const addOwnQbtRedisToDbPath = '/qbms/qbRest/addOwnQbtRedisToDb';
/**
 * This operation's name begins with that of the next, queryOwnQbtRedis, but keys are compared item
 * by item and not letter by letter. Refreshing by 'queryOwnQbtRedis' therefore leaves the counts
 * untouched; after a change to both, each needs its own refresh.
 */
export const queryOwnQbtRedisCounts = '/qbms/qbRest/queryOwnQbtRedisCounts';
export const queryOwnQbtRedis = '/qbms/qbRest/queryOwnQbtRedis';
export const deleteOwnQbtRedis = '/qbms/qbRest/deleteOwnQbtRedis';
export const deleteOwnAllQbtRedis = '/qbms/qbRest/deleteOwnAllQbtRedis';
export const checkAndGetReelCountsPath = '/qbms/qbRest/checkAndGetReelCounts';
export const outOneQbrMatchReelPath = '/qbms/qbRest/outOneQbrMatchReel';
export const queryOneQbrMatchReelCountPath = '/qbms/qbRest/queryOneQbrMatchReelCount';
export const queryOwnSfsToNeatenPath = '/qbms/qbRest/queryOwnSfsToNeaten';
export const queryOwnOneStudentMatchQbtsPath = '/qbms/qbRest/queryOwnOneStudentMatchQbts';
export const queryOwnCheckQuestionBanksPath = '/qbms/qbRest/queryOwnCheckQuestionBanks';
export const queryAllBkQuestionBanksPath = '/qbms/qbRest/queryAllBkQuestionBanks';
export const queryOneManagerClassStudentsPath = '/qbms/qbRest/queryOneManagerClassStudents';
export const queryOneManagerClassStudentV2sPath = '/qbms/qbRest/queryOneManagerClassStudentV2s';

export const exportQuestionRegroupToWord = '/qbms/questionRegroupRest/exportQuestionRegroupToWord';
/**
 * The version stands only in the string, so the key item is queryOwnQuestionRegroupsV2 and a
 * refresh by the constant's name without Path would find nothing.
 */
export const queryOwnQuestionRegroupsPath = '/qbms/questionRegroupRest/queryOwnQuestionRegroupsV2';

/**
 * Constant and last segment have the same name but not the same value: the constant is the whole
 * path. For a refresh take queryAppQbtsKey, which equals the segment.
 */
export const queryAppQbts = '/qbms/appQbRest/queryAppQbts';

export const deleteQbrPhotosPath = '/qbms/qbrPhotoRest/deleteQbrPhotos';

export const updateQbAndClassV2sPath = '/qbms/qbrClassRest/updateQbAndClassV2s';
export const queryOwnOneQbrClassDetailsPath = '/qbms/qbrClassRest/queryOwnOneQbrClassDetails';

export const deleteOwnUserQuestionBankPath = '/qbms/userQuestionBankRest/deleteOwnUserQuestionBank';
export const addOwnUserQuestionBanksPath = '/qbms/userQuestionBankRest/addOwnUserQuestionBanks';

export const uploadQuestionBankTopicsWordPath = '/qbms/questionBankTopicRest/uploadQuestionBankTopicsWord';

export const addQuestionBankApplyPath = '/qbms/questionBankApplyRest/addQuestionBankApply';
export const queryOwnQuestionBankApplyDetailsPath = '/qbms/questionBankApplyRest/queryOwnQuestionBankApplyDetails';

export const queryChapterKnowledgeTreePath = '/qbms/chapterKnowledgeRest/queryChapterKnowledgeTree';

export const queryNewNeatenQbtsPath = '/qbms/qbtNeatenRest/queryNewNeatenQbts';

export const queryOneQbOnePagePicPath = '/qbms/prepareLessonRest/queryOneQbOnePagePic';

/**
 * RecentlyWorkKey repeats the last segment, V2 included. Both have to change together, or the
 * entries keyed by this path are no longer found by it.
 */
export const queryOwnRecentlyQbsV2Path = '/qbms/userPeriodRest/queryOwnRecentlyQbsV2';
export const queryOwnUserQbsV2Path = '/qbms/userPeriodRest/queryOwnUserQbsV2';
export const queryOwnUserPeriodQbsV2Path = '/qbms/userPeriodRest/queryOwnUserPeriodQbsV2';

export const queryAndAddOwnUserWeeklyQbrsPath = '/qbms/userWeeklyQbrRest/queryAndAddOwnUserWeeklyQbrs';
export const changeUserWeeklyQbrToQbrPath = '/qbms/userWeeklyQbrRest/changeUserWeeklyQbrToQbr';
export const teacherForceClassUserWeeklyQbrPath = '/qbms/userWeeklyQbrRest/teacherForceClassUserWeeklyQbr';

export const addOwnClassRecord = '/qbms/classRecordRest/addOwnClassRecord';
export const queryOwnClassRecordDetails = '/qbms/classRecordRest/queryOwnClassRecordDetails';
export const deleteClassRecords = '/qbms/classRecordRest/deleteClassRecords';

/**
 * The constant speaks of a video, the operation of a micro-lesson; it belongs to the same resource
 * as the read, the update and the deletion below.
 */
export const uploaVideoPath = '/qbms/microLesson/uploadMicroLesson';
export const queryMicroLessonsWithTeacherPath = '/qbms/microLesson/queryMicroLessonsWithTeacher';
export const updateMicroLessonsPath = '/qbms/microLesson/updateMicroLessons';
export const deleteMicroLesson = '/qbms/microLesson/deleteMicroLessons';

export const initAddOwnHandwritingClassifyPath = '/qbms/handwritingClassifyRest/initAddOwnHandwritingClassify';
export const addOwnHandwritingClassifyPath = '/qbms/handwritingClassifyRest/addOwnHandwritingClassify';

export const queryHandwritingDetailsPath = '/qbms/handwritingRest/queryHandwritingDetails';
export const deleteHandwritingsPath = '/qbms/handwritingRest/deleteHandwritings';
export const checkOwnHandwritingNamePath = '/qbms/handwritingRest/checkOwnHandwritingName';
export const queryOrganClassEvalHandwritingDetailsPath = '/qbms/handwritingRest/queryOrganClassEvalHandwritingDetails';

export const queryOwnUserHwcSubjectsPath = '/qbms/userHwcRest/queryOwnUserHwcSubjects';
export const queryOwnUserHwcDetailsPath = '/qbms/userHwcRest/queryOwnUserHwcDetails';
export const updateOwnUserHwcPath = '/qbms/userHwcRest/updateOwnUserHwc';
export const deleteOwnOneUserHwcPath = '/qbms/userHwcRest/deleteOwnOneUserHwc';
export const queryOwnManageUserHwcDetailsPath = '/qbms/userHwcRest/queryOwnManageUserHwcDetails';
export const queryOwnShowUserHwcDetailsPath = '/qbms/userHwcRest/queryOwnShowUserHwcDetails';

/**
 * From here on the resource is userHwRest, above it is userHwcRest. One letter also separates
 * queryOwnUserHwDetails from queryOwnUserHwcDetails and updateUserHw from updateOwnUserHwc but for
 * the Own, so mind the c when choosing a constant.
 */
export const queryOwnUserHwDetailsPath = '/qbms/userHwRest/queryOwnUserHwDetails';
export const queryUserHwDetailsPath = '/qbms/userHwRest/queryUserHwDetails';
export const updateUserHwPath = '/qbms/userHwRest/updateUserHw';
export const deleteUserHwsPath = '/qbms/userHwRest/deleteUserHws';
export const moveUserHwsToHwcPath = '/qbms/userHwRest/moveUserHwsToHwc';
export const moveUserHwsFavoritePath = '/qbms/userHwRest/moveUserHwsFavorite';

export const queryOrganOpenCourseDetails = '/qbms/openCourseRest/queryOrganOpenCourseDetails';
/**
 * The read ends in V3s, the two writes below in V3, so the version can't be swapped by replacing
 * the same ending in all three.
 */
export const queryOpenCourseDetailV3sPath = '/qbms/openCourseRest/queryOpenCourseDetailV3s';
export const addOpenCourseV3Path = '/qbms/openCourseRest/addOpenCourseV3';
export const updateOpenCourseV3Path = '/qbms/openCourseRest/updateOpenCourseV3';

export const queryOwnUserOcSumDetailsPath = '/qbms/userOcSumRest/queryOwnUserOcSumDetails';

export const addOrUpdateUserCheckOcPath = '/qbms/userCheckOcRest/addOrUpdateUserCheckOc';

export const queryUserOcFavoriteDetailPath = '/qbms/userOcFavoriteRest/queryUserOcFavoriteDetails';

export const addUserOcPraisePath = '/qbms/userOcPraiseRest/addUserOcPraise';
export const deleteUserOcPraisePath = '/qbms/userOcPraiseRest/deleteUserOcPraise';

export const deleteOcSfsPath = '/qbms/ocSfRest/deleteOcSfs';
/**
 * recordLinkKeys contains this last segment by way of queryOcSfDetailsKey. Unlike
 * queryOneUserOcMaskPageV3Path it is listed there as the bare segment, so entries keyed by the
 * path alone match it.
 */
export const queryOcSfDetailsPath = '/qbms/ocSfRest/queryOcSfDetails';

export const addKbSetPath = '/qbms/kbSetRest/addKbSet';
export const deleteKbSetsPath = '/qbms/kbSetRest/deleteKbSets';
export const queryKbSetDetailsPath = '/qbms/kbSetRest/queryKbSetDetails';

export const queryGames = '/xqpy/gameRecordRest/queryGames';
export const queryMyGameRecordQb = '/xqpy/gameRecordRest/queryMyGameRecordQb';
export const queryMyGameRecordsByGameId = '/xqpy/gameRecordRest/queryMyGameRecordsByGameId';
export const queryGameRecordsRankingByGameId = '/xqpy/gameRecordRest/queryGameRecordsRankingByGameId';
export const queryGameRecordAnalysisByGameId = '/xqpy/gameRecordRest/queryGameRecordAnalysisByGameId';
export const addMyGameRecordApp = '/xqpy/gameRecordRest/addMyGameRecordApp';

/**
 * ByBase64 stands in the constant alone; the operation is getPicTextKD, and the address doesn't
 * tell in what form the picture is to be sent.
 */
export const getPicTextKDByBase64Path = '/tesseract/picScanRest/getPicTextKD';

/**
 * Both uploads go to the fileRest of osmdb with /zuul in front. Code that tells services apart by
 * the first segment gets zuul here and not osmdb.
 */
export const uploadPicsPath = '/zuul/osmdb/fileRest/uploadPics';
export const uploadWordUrlToPdfPath = '/zuul/osmdb/fileRest/uploadWordUrlToPdf';

/**
 * One string for both clients, whereas getSmsCode and getInitPasswordSmsCodePath have a variant
 * for each.
 */
export const relevanceOtherStudentSmsCodePath = '/relevanceOtherStudentSmsCode';
