import { useFocusEffect } from 'expo-router';
import { useLogin } from '@/shell/login';
import { Screen } from '@/ui';
import { atualizarContaAoFocar } from '../contaAtual';
import { Formulario } from './Formulario';
import { Menu } from './Menu';
import { PassoDoCodigo } from './PassoDoCodigo';
import { PassoDoDono } from './PassoDoDono';
import { PassoDoGoogle } from './PassoDoGoogle';
import { useEntrada } from './useEntrada';

/** Where people sign in, sign up and sign out. */
export function Conta() {
  const auth = useLogin();
  const entrada = useEntrada();
  useFocusEffect(atualizarContaAoFocar);

  if (auth === undefined) return <Screen>{null}</Screen>;
  if (auth) return <Menu user={auth.user} />;
  if (entrada.campos.desafio) return <PassoDoCodigo entrada={entrada} />;
  if (entrada.campos.porReconhecer) return <PassoDoDono entrada={entrada} conta={entrada.campos.porReconhecer.conta} />;
  if (entrada.campos.google) return <PassoDoGoogle entrada={entrada} email={entrada.campos.google.email} />;
  return <Formulario entrada={entrada} />;
}
