import type { TermsDocument } from '@/core/wire/registration';

export const en: TermsDocument = {
  lang: 'en',
  title: 'Quorel Terms and Conditions',
  intro: [
    'Quorel is a place to meet new people at your own pace. These terms say what you can expect from us and what everyone here expects from you. We kept them short so that you can really read them.',
    'By using Quorel you agree to these terms and confirm that you have read the Privacy Notice below. If you don’t agree, please don’t use the app.',
  ],
  sections: [
    {
      id: 's-who',
      number: 1,
      title: 'Who can join',
      blocks: [
        {
          kind: 'p',
          text: 'Quorel is only for people aged 18 and over. If we learn that someone is younger, we delete their account and what they entered.',
        },
        {
          kind: 'list',
          items: [
            'One person, one account, under the first name people call you by.',
            'You sign in with your own Iranian mobile number. Never pass a sign-in code on to anyone, not even to someone who says they work for Quorel.',
            'If your number changes hands, tell support, so that nobody else gets into your account.',
          ],
        },
      ],
    },
    {
      id: 's-profile',
      number: 2,
      title: 'Your profile',
      blocks: [
        {
          kind: 'p',
          text: 'What you write and show stays yours. You let us store it and show it to other members, for as long as it is on your profile and only to run Quorel.',
        },
        {
          kind: 'list',
          items: [
            'Use recent photos of yourself. The first one is compared with your selfie when you verify.',
            'Leave out photos of other people without their consent, of children on their own, and anything nude or violent.',
            'Tell the truth about your age, your relationship status and your intentions.',
          ],
        },
      ],
    },
    {
      id: 's-conduct',
      number: 3,
      title: 'How we treat each other',
      blocks: [
        { kind: 'p', text: 'Behave as you would face to face. These are not allowed here:' },
        {
          kind: 'list',
          items: [
            'Harassing, threatening or insulting anyone, or writing on after they have said no.',
            'Asking for money, selling or advertising anything, or sending the same message to many people.',
            'Pretending to be someone else.',
            'Sharing someone’s photos, messages or number outside the conversation without their consent.',
            'Using programs that collect profiles or act in your place.',
          ],
        },
      ],
    },
    {
      id: 's-safety',
      number: 4,
      title: 'Safety and reports',
      blocks: [
        {
          kind: 'p',
          text: 'You can block or report anyone, from their profile or from your conversation. Reports are anonymous: the other person isn’t told. Our team looks at reports about someone’s safety within 24 hours and at all others within 72 hours.',
        },
        {
          kind: 'p',
          text: 'We can’t check everything members say about themselves, and a verified profile only means that the selfie matched the photo. Meet in a public place the first time, and let a friend know where you are. If you are in danger, call 110 first.',
        },
      ],
    },
    {
      id: 's-limits',
      number: 5,
      title: 'When we step in',
      blocks: [
        {
          kind: 'p',
          text: 'If someone breaks these rules, we may remove what they posted, limit what they can do, or restrict their account. We tell them what it is about.',
        },
        {
          kind: 'p',
          text: 'Anyone whose account is restricted can ask for a review within 14 days. A person who didn’t take the first decision looks at it and answers within 72 hours.',
        },
      ],
    },
    {
      id: 's-points',
      number: 6,
      title: 'Points and referrals',
      blocks: [
        {
          kind: 'p',
          text: 'You earn points by taking part and by inviting friends. They have no monetary value, can’t be sold or passed on, and don’t expire. Points earned with several phones at once, by programs or with made-up accounts don’t count and may be taken back.',
        },
      ],
    },
    {
      id: 's-leaving',
      number: 7,
      title: 'Taking a break or leaving',
      blocks: [
        {
          kind: 'p',
          text: 'You can pause your account at any time; nobody sees your profile until you come back. If you delete it, it is hidden at once and deleted after 14 days. Log in before that, and everything is as you left it.',
        },
      ],
    },
    {
      id: 's-service',
      number: 8,
      title: 'What we can and can’t promise',
      blocks: [
        {
          kind: 'p',
          text: 'We work to keep Quorel running, safe and useful, but now and then it will be interrupted or get something wrong. We can’t promise that you will meet someone, and we aren’t party to what members agree on between themselves. Nothing in these terms takes away rights that the law gives you.',
        },
      ],
    },
    {
      id: 's-privacy',
      number: 9,
      title: 'Privacy Notice',
      blocks: [
        { kind: 'p', text: 'We collect what Quorel needs to work, and we don’t sell it. In detail:' },
        {
          kind: 'list',
          items: [
            'Your number: to sign you in and to keep out people you have blocked. Other members never see it.',
            'Your profile and photos: to show you to others. Location data inside photos is removed before they are sent.',
            'Your selfie: only to compare it with your first photo. Other members never see it.',
            'Your location: only while the app is open, and only if you allow it. Others see your city and a rough distance, never where you are.',
            'Your messages: to deliver them. Our safety team reads from a conversation only when one of you reports it.',
            'Where you tap on screens: to improve the app, linked to your account and kept for 12 months. You can turn this off in Settings, under Privacy.',
            'Crash reports: without your name, number or messages.',
          ],
        },
        {
          kind: 'p',
          text: 'In Settings you decide who sees your profile, whether others see that you have read their messages, and whether your photos blur in screenshots. To get a copy of your data or to have something corrected, write to support; you get an answer within 72 hours.',
        },
        {
          kind: 'p',
          text: 'When your account is deleted, your profile, photos and messages go with it. We keep only what the law requires and what it takes to keep someone out who was removed for harming others.',
        },
      ],
    },
    {
      id: 's-changes',
      number: 10,
      title: 'Changes and contact',
      blocks: [
        {
          kind: 'p',
          text: 'When something important changes in these terms, we ask you again before it applies to you. Questions? Support is in the app, under Help & support.',
        },
      ],
    },
  ],
};
